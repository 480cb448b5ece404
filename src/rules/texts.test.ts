import { expect, test } from 'vitest'
import {
  bytesToSize,
  EmptyOrNullFull,
  fillPlaceholders,
  fromMarkup,
  GetPersonNameBoxes,
  httpHtml,
  isWebAddress,
  keepTyped,
  lrtrim,
  removeTags,
  toThousands,
} from './texts'

test.each([
  [toThousands('10000000.00'), '10,000,000'],
  [toThousands('1234.50'), '1,234.50'],
  [toThousands('-123456.00'), '-123,456'],
  [toThousands('0.00'), '0'],
  [bytesToSize(0), '0 B'],
  [bytesToSize(1536), '1.50 KB'],
  [bytesToSize(1023), '1023 B'],
  [bytesToSize(1048576), '1.00 MB'],
  [EmptyOrNullFull(0), '--'],
  [EmptyOrNullFull('0'), '0'],
  [EmptyOrNullFull('', '无'), '无'],
  [lrtrim(',,5,7,', ','), ',5,7'],
  [lrtrim('"', '"'), ''],
  [fillPlaceholders('已选择{0}条记录，{1}', 3, '$&'), '已选择3条记录，$&'],
  [GetPersonNameBoxes('1,2,3', '张三,欧阳明月华'), ['张三', '欧阳明月..']],
  [GetPersonNameBoxes('', ''), []],
  [fromMarkup('<p>甲&amp;乙&#39;s</p>：利润<5%且>3%<br/>'), "甲&乙's：利润<5%且>3%"],
  [fromMarkup('&ldquo;&#x4E59;&rdquo;&mdash;&bogus;&amp;lt;'), '“乙”—&bogus;&lt;'],
])('text %#: %j', (made, expected) => {
  expect(made).toEqual(expected)
})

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
  expect(performance.now() - start).toBeLessThan(500)
})

test('only web addresses are opened', () => {
  const addresses = [
    'https://law.example/a?b=1',
    'HTTP://10.0.0.2:81',
    'javascript:alert(1)//http://x',
    'file:///etc',
    'law.example',
    'http://',
  ]
  expect(addresses.filter(isWebAddress)).toEqual(addresses.slice(0, 2))
})

test('an address in a text becomes a link, and nothing else becomes markup', () => {
  const address = 'https://a.example/?b=1&amp;c=2'
  expect(httpHtml('<见>https://a.example/?b=1&c=2"。')).toBe(
    `&lt;见&gt;<a href="${address}" target="_blank" class="mylink">${address}</a>"。`,
  )
})
