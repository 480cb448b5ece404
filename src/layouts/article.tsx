import './article.css'

export interface Section {
  title: string
  paragraphs: readonly string[]
}

/** A long text to read: sections below their headings. */
export const drawArticle = (sections: readonly Section[]) => (
  <article class="ar-text">
    {sections.map(({ title, paragraphs }) => (
      <section key={title}>
        <h2>{title}</h2>
        {paragraphs.map((paragraph) => (
          <p key={paragraph}>{paragraph}</p>
        ))}
      </section>
    ))}
  </article>
)
