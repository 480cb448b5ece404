import { expect, test } from 'vitest'
import { createApp } from 'vue'
import { CC } from '@/core/context'
import { KivEditor } from './editor'

test('pictures that are named by a path alone come from the firm server, all others from where they say', () => {
  CC.SrvUrl = 'https://firm.example/app'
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
  const shown = [...place.querySelectorAll('img')].map((picture) => picture.getAttribute('src'))
  expect(shown).toEqual(Object.values(pictures))
})
