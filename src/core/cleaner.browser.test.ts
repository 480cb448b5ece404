/*
 * Runs the cleaner on real markup in a browser, since it works on `window` and the DOM. The table
 * covers what is shown to people; the last test covers the milder rules for markup that is sent
 * back or edited. Expected results are compared as exact strings, so the order of attributes and
 * the escaping count too.
 */
import { expect, test } from 'vitest'
import { cleanFragment, getConvertHtml, keepHtml } from './cleaner'
import { CC } from './context'

// Set before any case runs, for the expected addresses of the firm's files begin with it.
CC.SrvUrl = 'https://firm.example'

// Paths with a single slash are completed with the firm's address, while `//a.example/1.png` names
// a host already and stays. Of `position:fixed;inset:0;color:red` only `color:red` is left, as the
// others aren't in `STYLES`; if no style remains, the attribute stays behind empty.
test.each([
  ['a script', '通过<script>alert(1)</script>', '通过'],
  ['a handler', '<img src="x.png" onerror="alert(1)">', '<img src="x.png">'],
  ['a script address', '<a href="java\tscript:alert(1)">看</a>', '<a>看</a>'],
  ['a phone address', '<a href="tel:10086">拨</a>', '<a>拨</a>'],
  ['a link', '<a href="https://law.example/1">看</a>', '<a href="https://law.example/1" target="_blank">看</a>'],
  [
    "the firm's own addresses",
    '<a href="/UploadFiles/1.doc">附件</a><img src="/UploadFiles/1.png"><img src="//a.example/1.png">',
    '<a href="https://firm.example/UploadFiles/1.doc" target="_blank">附件</a><img src="https://firm.example/UploadFiles/1.png"><img src="//a.example/1.png">',
  ],
  ['an overlay by style', '<div style="position:fixed;inset:0;color:red">满</div>', '<div style="color:red">满</div>'],
  ['an overlay by class', '<div class="van-overlay">满</div>', '<div>满</div>'],
  ['an overlay by element', '<dialog open>满</dialog>', '满'],
  ['a form', '<form action="https://bad.example"><input name="pwd">密码</form>', '密码'],
  ['a style sheet', '<style>body{display:none}</style>字', '字'],
  ['a picture in a style', '<p style="background-image:url(https://bad.example/1)">字</p>', '<p style="">字</p>'],
  ['a vector picture', '<svg><a href="javascript:alert(1)"><text>字</text></a></svg>', ''],
  [
    'a pasted picture',
    '<img src="data:image/png;base64,iVBORw0KGgo=">',
    '<img src="data:image/png;base64,iVBORw0KGgo=">',
  ],
  ['a coloured word', '<font color="red">否决</font>', '<font color="red">否决</font>'],
  [
    'a table',
    '<table><tbody><tr><td width="80" colspan="2">甲</td></tr></tbody></table>',
    '<table><tbody><tr><td width="80" colspan="2">甲</td></tr></tbody></table>',
  ],
  [
    'typed signs',
    '王总 <wang@a.cn>，<5%<p>年营收<USD 500万</p>',
    '王总 &lt;wang@a.cn&gt;，&lt;5%<p>年营收&lt;USD 500万</p>',
  ],
  ['a typed sign beside a comment', '<p>王总 <wang@a.cn><!--EndFragment--></p>', '<p>王总 &lt;wang@a.cn&gt;</p>'],
  ['a typed address', 'a.cn/?a=1&region=3&lt;', 'a.cn/?a=1&amp;region=3&lt;'],
  ['a script behind a typed sign', '<x <script>alert(1)</script>乙', '&lt;x 乙'],
  ['a picture within a typed sign', '<NDA "<img src="x.png" onerror="alert(1)">">', '&lt;NDA "<img src="x.png">"&gt;'],
  ['a handler on no known element', '<NDA onclick="alert(1)">甲</NDA>', '甲'],
  ['a handler behind a slash', '<svg/onload=alert(1)>甲</svg><img/src="x.png"/onerror=alert(1)>', '<img src="x.png">'],
  ['a script in no real comment', '<!--><script>alert(1)</script>--><?<script>alert(1)</script>', '--&gt;&lt;?'],
  ['an office mark', '<?xml:namespace prefix="o" /><o:p>甲</o:p>', '甲'],
  ['nothing', undefined, ''],
])('%s', (_, html, clean) => {
  expect(getConvertHtml(html)).toBe(clean)
})

test('what is sent back, or edited, loses only what could run', () => {
  // Holds what `getConvertHtml` would alter, such as a class other than `color` and a path without
  // a host; here both must come through unchanged.
  const kept =
    '<p class="MsoNormal" style="text-indent:2em"><a href="/UploadFiles/1.doc">甲</a><a href="mailto:a@b.example">乙</a></p>'
  // Kept apart because the two results differ in it: `keepHtml` returns the style sheet,
  // `cleanFragment` leaves it out.
  const sheet = '<style>p{margin:0}</style>'
  // The tab inside `javascript:` matters: browsers ignore it when they read an address, so a plain
  // comparison of the text would miss the scheme.
  const html = `${sheet}${kept}<script>alert(1)</script><a href="java\tscript:alert(1)" onclick="alert(1)">丙</a>`
  const edited = document.createElement('div')
  // The form is added for the fragment alone, since only `cleanFragment` forbids controls;
  // `keepHtml` has no such list.
  edited.append(cleanFragment(`${html}<form><input></form>`))
  expect([keepHtml(html), edited.innerHTML]).toEqual([`${sheet}${kept}<a>丙</a>`, `${kept}<a>丙</a>`])
})
