/*
 * Lists the entries that changed the balance of an account, under a search bar. Search and filter
 * both end in narrow: the bar calls it directly, the filter panel reaches it as queryList, the
 * name under which this page offers it.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { AccountConditions, AccountHistoryRow } from '@/records/ownPerson'
import { DateFormat } from '@/rules/dates'
import { formatDecimals } from '@/rules/fee'
import { isCode, toNumber } from '@/rules/values'
import { facts, named, Row } from '@/widgets/row'
import { SearchBar } from '@/widgets/searchBar'

declare global {
  interface Pages {
    'mine/personalAccountHistory_f': { offers: { queryList(conditions: AccountConditions): void } }
  }
}

/**
 * The first element names the condition that the typed word belongs to; the filter panel empties
 * the same txtKeyWord when it is cleared.
 */
const KINDS = [['txtKeyWord', '关键字']] as const

/** Everything that changed the balance of one's account. */
export default initReady('mine/personalAccountHistory_f', {
  plusReady(page) {
    const { draw, narrow } = tabbedList(page, {
      url: GetActionUrl('GetAccountHistory', 'PersonService'),
      // The conditions in force go to the bar and on to the filter panel, which therefore opens
      // with what the list is already narrowed by.
      above: (conditions) => (
        <SearchBar
          kinds={KINDS}
          words={conditions}
          onSearch={narrow}
          onFilter={() =>
            page.OpenFramePage('mine/personalAccountHistory_search_f', {
              framePage: 'mine/personalAccountHistory_f',
              conditions,
            })
          }
        />
      ),
      row: (entry, _, place) => <EntryLine key={place} entry={entry} />, // entries may share their id
    })
    return { draw, queryList: narrow }
  },
})

/**
 * Flag 0 reads 增, other values 减, so the direction stands in words beside the type. LeftMoney is
 * turned into a number before it is formatted with two decimals.
 */
const EntryLine = ({ entry }: { entry: AccountHistoryRow }) => (
  <Row
    title={entry.Remark}
    lines={[
      [
        facts(named('类型:', entry.TypeName), named('增减:', isCode(entry.Flag, 0) ? '增' : '减')),
        DateFormat.format(entry.AddDate, 'yyyy-M-d'),
      ],
      [named('金额:', `${formatDecimals(toNumber(entry.LeftMoney), 2)}元`), named('操作人:', entry.AddPersonName)],
    ]}
  />
)
