/*
 * Drives the search drawer twice on a mounted stage, with a full history in the store: first a
 * word is entered, then the history is cleared and the drawer cancelled.
 */
import { expect, test } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { createApp } from 'vue'
import '@/styles/tokens.css'
import '@/styles/global.css'
import { makePage } from '@/shell/page'
import { Stage } from '@/shell/stage'
import { store } from '@/shell/store'
import { openWindow, setFinder } from '@/shell/windows'
import { OpenSearchBar } from './searchDrawer'

test('a page keeps its last twenty searches, the latest first, until they are cleared', async () => {
  setFinder(() => ({ start: () => () => null }))
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  const page = makePage(openWindow('list').page)
  const words = Array.from({ length: 20 }, (_, place) => `词${place}`)
  store.set('Searches', JSON.stringify({ list: words, other: ['甲'] }))
  const kept = () => JSON.parse(store.get('Searches')!)

  // Not awaited yet, because the promise settles only once the drawer is answered below.
  const typed = OpenSearchBar(page)
  await screen.getByPlaceholder('请输入搜索关键字').fill('船舶')
  await userEvent.keyboard('{Enter}')
  // The word is awaited before the store is read, as the history is written just before the
  // promise resolves. 词19 falls out as the twenty-first.
  expect([await typed, kept().list]).toEqual(['船舶', ['船舶', ...words.slice(0, 19)]])

  const cancelled = OpenSearchBar(page)
  await screen.getByText('清除搜索记录').click()
  await screen.getByText('取消').click()
  expect([await cancelled, kept()]).toEqual([undefined, { list: [], other: ['甲'] }])
})
