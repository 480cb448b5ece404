/*
 * Feeds findNoticePage records, JSON texts and unreadable values.
 */
import { expect, test } from 'vitest'
import { findNoticePage } from './notice'

test('a tapped notice leads to the approvals, to the messages, or nowhere', () => {
  const lead = (extra?: unknown) => findNoticePage({ content: { extra } })
  expect(lead({ status: 1 })).toBe('audit/audit_page_w')
  // The extra is JSON text inside JSON text, and its status a text too.
  expect(findNoticePage('{"content":{"extra":"{\\"status\\":\\"1\\"}"}}')).toBe('audit/audit_page_w')
  expect(lead({ status: 2 })).toBe('index')
  // An unreadable extra still counts as present.
  expect(lead('no JSON')).toBe('index')
  for (const notice of [undefined, 'no JSON', {}, { content: {} }]) expect(findNoticePage(notice)).toBeUndefined()
})
