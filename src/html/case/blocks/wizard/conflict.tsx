import { shallowRef } from 'vue'
import { ConflictReport } from '@/blocks/conflict/report'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { drawArticle } from '@/layouts/article'
import { isLawsuit } from '@/rules/kinds'
import type { Option } from '@/widgets/select'
import { type Steps, toConditions } from './record'
import { type Step, stop } from './step'

export function conflictStep(): Step {
  const roles = shallowRef<readonly Option[]>([])
  async function listParties(r: Steps) {
    const url = GetActionUrl('GetCaseInvolved', 'CaseService')
    const answer = await mySubmit({ url, data: { InterventIDs: isLawsuit(r) ? r.Agency : '' } })
    if (!answer.ok || !answer.data?.length) return
    roles.value = answer.data.map((role) => [role, role])
    const sides = answer.data.slice(0, isLawsuit(r) ? 2 : 1)
    r.parties = sides.map((role, place) => ({ role, name: place ? '' : r.client.text }))
    r.clientPlace = '0'
    r.found = undefined
  }
  /** The client's name goes with him; the name that stood there takes its place. */
  function moveClient({ parties, client, clientPlace }: Steps) {
    const [to, from] = [parties[Number(clientPlace)], parties.find(({ name }) => name === client.text)]
    if (to && from) [to.name, from.name] = [from.name, to.name]
  }
  async function search(r: Steps) {
    const searched = toConditions(r)
    const url = GetActionUrl('ConflictSearch', 'CaseService')
    const answer = await mySubmit({ url, data: { keyword: escape(JSON.stringify(searched)) } })
    if (answer.ok && answer.data) Object.assign(r, { searched, found: answer.data })
  }
  const findFault = ({ parties }: Steps) =>
    parties
      .map(({ role, name }) =>
        !name ? `请输入${role}处的当事人！` : name.length < 2 ? `${role}处的当事人不能小于两个字符！` : '',
      )
      .findLast(Boolean)

  return {
    title: '第三步:冲突检索',
    enter: listParties,
    fields: [
      {
        label: '',
        lines: 'parties',
        each: {
          fields: [
            { label: '诉讼地位', choice: 'role', of: () => roles.value, startsAtFirst: true },
            { label: '当事人', text: 'name', hint: '请输入' },
          ],
          add: '增加当事人',
          empty: () => ({ role: '', name: '' }),
          least: 1,
        },
      },
      {
        label: '代理',
        choice: 'clientPlace',
        of: ({ parties }) => parties.map(({ role }, place) => [`${place}`, role]),
        startsAtFirst: true,
        changed: moveClient,
      },
      {
        label: '',
        own: ({ found }) => found && <ConflictReport result={found} canOpen={false} />,
        wide: true,
        shown: hasFound,
      },
      { label: '', own: () => drawArticle(SEARCH_RULES), wide: true, shown: (r) => !hasFound(r) },
    ],
    async check(r) {
      if (hasFound(r)) return
      if (!r.parties.length) await listParties(r)
      if (!r.parties.length) return { say: QUERY_FAILED }
      const fault = findFault(r)
      if (fault) return stop(fault)
      await search(r)
      return { say: '' }
    },
  }
}
/** Whether the last search still answers for these parties. */
const hasFound = (r: Steps) => !!r.found && JSON.stringify(r.searched) === JSON.stringify(toConditions(r))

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
