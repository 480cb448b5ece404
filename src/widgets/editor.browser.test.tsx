/*
 * Mounts the field and the editor in a real browser, as the cursor, real keys and the layout
 * matter here. The first test reads the pictures that the field draws; the others change a text by
 * keys, clicks or events and compare the markup that `getContent` returns.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { createApp, shallowRef } from 'vue'
import { CC } from '@/core/context'
import { KivEditor } from './editor'
import { RichText, type RichTextHandle } from './richText'

test('pictures that are named by a path alone come from the firm server, all others from where they say', () => {
  // Has a path of its own, which must still be there in the completed address.
  CC.SrvUrl = 'https://firm.example/app'
  // What goes in, and what must be shown for it. The second has no slash in front and stays as it
  // is.
  const pictures = {
    '/UploadFiles/1/合同.png': 'https://firm.example/app/UploadFiles/1/合同.png',
    'UploadFiles/1/2.png': 'UploadFiles/1/2.png',
    '//cdn.example/3.png': '//cdn.example/3.png',
    'HTTP://cdn.example/4.png': 'HTTP://cdn.example/4.png',
    'data:image/png;base64,iVBORw0KGgo=': 'data:image/png;base64,iVBORw0KGgo=',
  }
  const value = Object.keys(pictures)
    .map((address) => `<img src="${address}">`)
    .join('')
  const place = document.createElement('div')
  createApp(() => <KivEditor value={value} onChange={() => {}} />).mount(place)
  // The attribute is as written; the property `src` would give the address resolved against the
  // page.
  const shown = [...place.querySelectorAll('img')].map((picture) => picture.getAttribute('src'))
  expect(shown).toEqual(Object.values(pictures))
})

test('a text comes out of the editor with all that it went in with, and covers nothing meanwhile', async () => {
  // Each of these must come out letter for letter, even after something was typed. The cell is an
  // opening tag alone, so that it is found whatever it holds.
  const parts = [
    '<style>td{padding:0}</style>',
    '<p style="text-indent:2em;line-height:2"><a href="/UploadFiles/1.doc">附件</a></p>',
    '<td style="border:1px solid red;width:80px">',
    '<img src="/1.png" style="width:40px">',
    '<div style="position:fixed;inset:0">满</div>',
  ]
  const [sheet, line, cell, picture, overlay] = parts
  // `center` and `font` aren't among the parts: once the text is changed, they are expected as
  // styles.
  const html = `${sheet}${line}<table><tr>${cell}${picture}</td></tr></table>${overlay}<center><font color="red" face="宋体">此致</font></center>`
  const text = shallowRef<RichTextHandle>()
  const place = document.body.appendChild(document.createElement('div'))
  createApp(() => <RichText ref={text} html={html} />).mount(place)
  // Untouched, the text must be the very same. Reading the markup back from the page wouldn't do,
  // as the browser's parser adds a `tbody` to the table.
  expect(text.value!.getContent()).toBe(html)

  // Nothing is focused by hand: the editor must have the cursor behind the last word once it is
  // mounted.
  await userEvent.keyboard('!见https://a.cn/7，谢谢。{Enter}')
  // The link ends before the Chinese comma, though no blank stands there.
  const link = '此致!见<a href="https://a.cn/7">https://a.cn/7</a>，谢谢。'
  for (const part of [...parts, 'text-align: center', 'color: red', 'font-family: 宋体', link])
    await expect.poll(() => text.value!.getContent()).toContain(part)
  // Fixed to the window, the overlay would start at the window's top; it has to start at the
  // paper's.
  const { top } = place.querySelector('[style*=fixed]')!.getBoundingClientRect()
  expect(top).toBe(place.querySelector('.rt-paper')!.getBoundingClientRect().top)
})

test('what is turned off stays off on the next line', async () => {
  const text = shallowRef<RichTextHandle>()
  const place = document.body.appendChild(document.createElement('div'))
  createApp(() => <RichText ref={text} html="" />).mount(place)
  const bold = place.querySelector<HTMLElement>('[aria-label=粗体]')!
  bold.click()
  await userEvent.keyboard('1')
  // Turned off with nothing typed after it, so the new line must not take bold over from the 1.
  bold.click()
  await userEvent.keyboard('{Enter}2')
  expect(text.value!.getContent()).toMatch('<b>1</b></div><div>2')
})

test('a text whose only line went with a spelled word has lines again', async () => {
  const text = shallowRef<RichTextHandle>()
  const place = document.body.appendChild(document.createElement('div'))
  createApp(() => <RichText ref={text} html="" />).mount(place)
  const paper = place.querySelector('.rt-paper')!
  paper.replaceChildren('你') // as Safari leaves it
  // The old line is gone with its cursor, so it is set behind the character again.
  getSelection()!.collapse(paper.firstChild, 1)
  // The end of spelling is what the editor is told; after it, Enter must find a line to split.
  paper.dispatchEvent(new CompositionEvent('compositionend'))
  await userEvent.keyboard('{Enter}2')
  expect(text.value!.getContent()).toBe('<div>你</div><div>2</div>')
})
