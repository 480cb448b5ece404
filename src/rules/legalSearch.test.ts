/*
 * Checks that fillAddress puts a keyword, encoded, into the configured search addresses and into a
 * Base64 template.
 */
import { expect, test } from 'vitest'
import settings from '../../public/settings.json'
import { COMPANY, fillAddress, searches } from './legalSearch'

test('every search has an address that takes a keyword', () => {
  // A search without a setting gets an empty address, fails the pattern and is named by its key.
  const addresses: Partial<Record<string, string>> = settings.SearchSites
  for (const [key] of searches.filter(([key]) => key !== COMPANY))
    expect(fillAddress(addresses[key] ?? '', '合同&'), key).toMatch(/^https:.*(%E5%90%88%E5%90%8C%26|5ZCI5ZCMJg==)/)
})

test('one site takes Base64', () => {
  expect(fillAddress('?a={keyword64}&b={expression64}', '合同')).toBe(
    '?a=5ZCI5ZCM&b=KElLVEU9IuWQiOWQjCIgT1IgSUtTVD0i5ZCI5ZCMIiBPUiBJS0VUPSLlkIjlkIwiIE9SIElLU0U9IuWQiOWQjCIp',
  )
})
