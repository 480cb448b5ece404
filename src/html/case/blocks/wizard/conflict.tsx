/*
 * Third step of the wizard: lists the parties, lets one of them be the client and searches for
 * conflicts with them. Entering the step loads the roles and sets up the first parties; a search
 * stores its result together with the conditions it was made for. hasFound compares those
 * conditions with the present ones, so an edited party hides the result and calls for a new search
 * before the step can be left.
 */
import { ref, shallowRef } from 'vue'
import { searchConflicts } from '@/blocks/conflict/search'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { drawArticle } from '@/layouts/article'
import { isLawsuit } from '@/rules/kinds'
import { isSame } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { toOption } from '@/widgets/select'
import { drawSearchButton } from '../intake/conflicts'
import { drawFinds } from './finds'
import { type Party, type Steps, toConditions } from './record'
import type { Step } from './step'

export function conflictStep(): Step {
  const roles = shallowRef<readonly string[]>([])
  const isSearching = ref(false)
  let lastKey = 0
  const newParty = (offered: readonly string[], role = ''): Party => ({
    key: `${++lastKey}`,
    role,
    roles: offered,
    name: '',
  })

  async function listParties(r: Steps) {
    // Emptied before the query, so if it fails no party is left, and search knows to load the list
    // again.
    roles.value = r.parties = [] // the last ones may have been another client's
    r.found = undefined
    const url = GetActionUrl('GetCaseInvolved', 'CaseService')
    const all = rowsOf(await mySubmit({ url, data: { InterventIDs: isLawsuit(r) ? r.Agency : '' } }))
    if (!all.length) return
    roles.value = all
    // With roles A, B, C a lawsuit starts with two parties, A and B, each offered C, B, A; other
    // cases start with one party, A. The copy is needed because reverse works in place and would
    // turn `roles` round too.
    r.parties = isLawsuit(r) ? [0, 1].map((place) => newParty([...all].reverse(), all[place])) : [newParty(all, all[0])]
    r.clientKey = r.parties[0].key
    placeClient(r)
  }
  function addParty(parties: readonly Party[]) {
    // A new party is offered just the roles nobody has yet and takes the first. When none is left,
    // its role is the empty default.
    const unused = roles.value.filter((role) => !parties.some((party) => party.role === role))
    return newParty(unused, unused[0])
  }
  async function search(r: Steps) {
    if (!r.parties.length) await listParties(r)
    // Every party is examined, and of several faults the last one is told. Still having no parties
    // here means that the list could not be loaded.
    const fault = r.parties.length ? r.parties.map(findFault).findLast(Boolean) : QUERY_FAILED
    if (fault) return KivAlert(fault)
    if (isSearching.value) return
    isSearching.value = true
    // Taken before the wait: if a name is edited while the search runs, the result no longer
    // matches and hasFound stays false.
    const searched = toConditions(r)
    const found = await searchConflicts({ keyword: escape(JSON.stringify(searched)) })
    isSearching.value = false
    if (found) Object.assign(r, { searched, found })
  }

  return {
    title: '第三步:冲突检索',
    enter: listParties,
    fields: (r) => [
      {
        label: '',
        lines: 'parties',
        each: {
          fields: [
            { label: '诉讼地位', choice: 'role', of: (party) => party.roles.map((role) => toOption(role, role)) },
            { label: '当事人', text: 'name', hint: '请输入' },
          ],
          add: '增加当事人',
          empty: addParty,
          least: isLawsuit(r) ? 2 : 1,
          most: () => roles.value.length,
        },
      },
      {
        label: '代理',
        choice: 'clientKey',
        of: ({ parties }) => parties.map(({ key, role }) => [key, role]),
        startsAtFirst: true,
        changed: placeClient,
      },
      { label: '', own: () => drawSearchButton(isSearching.value, () => search(r)) },
      { label: '', own: ({ found }) => found && drawFinds(found), wide: true, shown: hasFound },
      { label: '检索规则', heading: true, shown: () => !hasFound(r) },
      { label: '', own: () => drawArticle(SEARCH_RULES), wide: true, shown: () => !hasFound(r) },
    ],
    async check(r) {
      // Passes only when the result belongs to the present parties. Otherwise the first attempt
      // searches and stays, and the next one, with nothing changed, goes on.
      if (hasFound(r)) return
      await search(r)
      return { say: '' } // what was found is read first
    },
  }
}
/** The client's name goes with him, and the others are named anew. */
function placeClient({ parties, client, clientKey }: Steps) {
  for (const party of parties) party.name = party.key === clientKey ? client.text : ''
}
/**
 * An empty text means no fault, which findLast(Boolean) skips. A name of one character is refused,
 * one of two passes.
 */
const findFault = ({ role, name }: Party) =>
  !name ? `请输入${role}处的当事人！` : name.length < 2 ? `${role}处的当事人不能小于两个字符！` : ''

/** Whether the last search still answers for these parties. */
const hasFound = (r: Steps) => !!r.found && isSame(r.searched, toConditions(r))

const SEARCH_RULES = [
  {
    title: '判断原则',
    paragraphs: [
      '1.手机端最多显示100条检索结果，更多结果请在电脑端查看；',
      '2.检索采用模糊匹配，可以检索名称中的部分文字；',
      '3.每个当事人都会与本所现有客户进行比对；',
      '4.每个当事人都会与本所以往案件的当事人进行比对。',
    ],
  },
  {
    title: '判断因素',
    paragraphs: [
      '检索词为客户名称时，请查看该客户是否是其他案件的对方；',
      '检索词为对方名称时，请查看该对方是否是本所客户。',
    ],
  },
]
