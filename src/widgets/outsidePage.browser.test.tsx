/*
 * Renders the frame into a detached box for four addresses and compares the sandbox rights that
 * come out.
 */
import { expect, test } from 'vitest'
import { render } from 'vue'
import { OutsidePage } from './outsidePage'

// The last column is undefined where no frame is drawn at all, since `frame?.` then yields
// undefined.
test.each([
  ['another site keeps its own storage', 'https://registry.example/1', true],
  ['a page of our own origin can not reach the client', `${location.origin}/1`, false],
  ['a script is no page', 'javascript:alert(1)', undefined],
  ['nor is a text', 'registry', undefined],
])('%s', (_, url, hasOwnOrigin) => {
  const box = document.createElement('div')
  render(<OutsidePage url={url} title="" />, box)
  const frame = box.querySelector('iframe')
  for (const right of ['allow-same-origin', 'allow-popups-to-escape-sandbox'])
    expect(frame?.sandbox.contains(right)).toBe(hasOwnOrigin)
  expect(frame?.sandbox.contains('allow-top-navigation') ?? false).toBe(false)
})
