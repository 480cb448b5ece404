/*
 * Pins down which "<" counts as a tag and which was typed, and how marked-up text turns into plain
 * text and back. Typed text must survive unchanged, and hopeless input must not slow the reading
 * down.
 */
import { expect, test } from 'vitest'
import { fromMarkup, httpHtml, keepTyped, removeTags } from './markup'

// The second column is what remains of real markup; undefined says that all of it was typed, so
// removeTags changes nothing and keepTyped escapes every "<".
test.each([
  ['<p>甲</p >', '甲'],
  ['<TD\nwidth=8>甲<br/>', '甲'],
  ['<o:p></o:p><u1:p></u1:p><st1:place>甲', '甲'],
  ['<?xml:namespace prefix="o" /><!-- 注 --><custom-mark data-id="1">甲</custom-mark>', '甲'],
  ['<!--[if gte mso 9]><xml>\n<w:View>Normal</w:View></xml><![endif]-->甲', '甲'],
  ['<B>甲', '甲'],
  ['<SPAN class=a>甲', '甲'],
  ['请在 <Title> 处填甲方', undefined],
  ['若 x<a and y>b 则赔', undefined],
  ['采购协议 <NDA v2>', undefined],
  ['王总 <wang@a.cn>，见<https://a.cn/1>', undefined],
  ['年营收<USD 500万，另<b 三项', undefined],
  ['若A<B 且C>D', undefined],
])('%j is markup, or all typed', (text, left) => {
  expect(removeTags(text)).toBe(left ?? text)
  expect(keepTyped(text)).toBe(left ? text : text.replaceAll('<', '&lt;'))
})

test.each(['<a ', '<!--'])('%j that never ends is no tag, and is soon read', (begun) => {
  const text = begun.repeat(50_000)
  const start = performance.now()
  expect(removeTags(text)).toBe(text)
  // Looking from each of the 50,000 beginnings to the end of the text would take far longer.
  expect(performance.now() - start).toBeLessThan(500)
})

test('signs that are written by name or number are read, those of a typed text stay', () => {
  expect(fromMarkup('<p>甲&amp;乙&#39;s</p>：利润<5%且>3%<br/>')).toBe("甲&乙's\n：利润<5%且>3%")
  // Signs are read in one pass, so an escaped ampersand before "lt;" yields the written sign name,
  // not "<".
  expect(fromMarkup('&ldquo;&#x4E59;&rdquo;&mdash;&bogus;&amp;lt;')).toBe('“乙”—&bogus;&lt;')
  expect(fromMarkup('&emsp;&bull; 甲&rarr;乙')).toBe('\u2003• 甲→乙')
})

test('a marked-up text keeps its lines', () => {
  // A line break directly before a closing paragraph counts with it as one line end, and the last
  // one is trimmed.
  expect(fromMarkup('<p>王敏 13800001111</p><p>3楼第5法庭<br></p>')).toBe('王敏 13800001111\n3楼第5法庭')
})

test('an address in a text becomes a link, and nothing else becomes markup', () => {
  const address = 'https://a.example/?b=1&amp;c=2'
  expect(httpHtml('<见>https://a.example/?b=1&c=2"。')).toBe(
    `&lt;见&gt;<a href="${address}" target="_blank" class="mylink">${address}</a>"。`,
  )
})
