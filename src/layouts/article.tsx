import type { VNodeChild } from 'vue'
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

/** What fills a page by itself, between its margins. */
export const drawInset = (content: VNodeChild) => <div class="ar-inset">{content}</div>
