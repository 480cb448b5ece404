/*
 * Makes the lines of a sheet as label, value and options, where the value is a function that is
 * given the record later. Nothing is fetched or kept here. Dates go through `toDay`, alone or as
 * the two ends of a term, and `registryLinks` gives an empty array for anyone but an organisation,
 * so it can be spread without asking.
 */
import type { Line } from '@/layouts/sheet'
import type { ClientData } from '@/records/client'
import { DateFormat } from '@/rules/dates'
import { isOrganisation } from '@/rules/kinds'
import { isCode, toText } from '@/rules/values'
import { ViewBigData } from '@/services/openers'
import type { Page, PageName } from '@/shell/pages'
import { Markup } from '@/widgets/markup'

/**
 * The contact list is an array of records, which no single line could show as its value.
 */
type Member = Exclude<keyof ClientData, 'ClientLinkList'>
type Options = Line<ClientData>[2]

/** The lines that sheets of clients and opposing parties are made of. */
export const text = (label: string, member: Member, options?: Options): Line<ClientData> => [
  `${label}：`,
  (d) => d[member],
  options,
]
export const date = (label: string, member: Member, options?: Options): Line<ClientData> => [
  `${label}：`,
  (d) => toDay(d, member),
  options,
]
/**
 * An empty member is returned as it is, so no `Markup` is made around nothing.
 */
export const markup = (label: string, member: Member, options?: Options): Line<ClientData> => [
  `${label}：`,
  (d) => d[member] && <Markup html={toText(d[member])} />,
  options,
]
export const gender = (options: Options): Line<ClientData> => [
  '性别：',
  (d) => (isCode(d.ClientGender, 1) ? '男' : '女'),
  options,
]
/**
 * One known end is enough: a start of 2000-01-01 without an end gives '2000-01-01 至 --'. With
 * neither, the empty value itself comes back instead of two dashes.
 */
export const term = (options: Options): Line<ClientData> => [
  '营业期限：',
  (d) => (d.TermStart || d.TermEnd) && `${toDay(d, 'TermStart') || '--'} 至 ${toDay(d, 'TermEnd') || '--'}`,
  options,
]
/**
 * Members have various types, so the value is made text before it is read as a date.
 */
const toDay = (d: ClientData, member: Member) => DateFormat.format(toText(d[member]))

/** The way to an organisation's page in the business registry. */
export const registryLinks = (page: Page<PageName>, d: ClientData) =>
  isOrganisation(d)
    ? [
        {
          text: '查看工商大数据',
          run: () => void ViewBigData(page, { id: toText(d.EntId), name: toText(d.ClientFullName) }),
        },
      ]
    : []
