/*
 * Checks how the text of an answer becomes a reply, and what a change of person or the envelope's
 * flag does to it. The table goes through `readEnvelope` alone; the other two tests stub `fetch`
 * and take the way through `send`.
 */
import { expect, test, vi } from 'vitest'
import { Abandoned } from '@/shell/mistakes'
import { CC } from './context'
import { GetLanguage } from './labels'
import { readEnvelope, send } from './transport'

const tell = (answer?: string) => {
  const reply = readEnvelope(answer)
  return reply.ok ? { data: reply.data, ...(reply.isPlainYes && { isPlainYes: true }) } : reply.why
}

test('an answer is a result, a no, a refusal, or none at all', () => {
  const answers: [answer: string | undefined, told: unknown][] = [
    ['{"IsSuccess":true,"Data":"[{\\"CaseID\\":1}]"}', { data: [{ CaseID: 1 }] }],
    ['{"IsSuccess":true,"Data":{"CaseID":1}}', { data: { CaseID: 1 } }],
    ['{"IsSuccess":true,"Data":"True"}', { data: true, isPlainYes: true }],
    ['{"IsSuccess":true,"Data":"true"}', { data: true }],
    ['{"IsSuccess":true,"Data":"0"}', { data: 0 }],
    ['{"IsSuccess":true,"Data":"立项成功"}', { data: '立项成功' }],
    ['{"IsSuccess":true}', { data: undefined }],
    ['{"Data":"2026.10"}', { data: '2026.10' }],
    ['{"Data":"20260001000000000123"}', { data: '20260001000000000123' }],
    [
      '{"Data":{"Code":"007","Name":null,"Rows":[null,{"Hour":0,"Note":null}]}}',
      { data: { Code: '007', Rows: [{ Hour: 0 }] } },
    ],
    ['{"Data":"[]"}', { data: [] }],
    ['{"IsSuccess":true,"Data":"False"}', 'no'],
    ['{"IsSuccess":true,"Data":"false"}', 'no'],
    ['{"IsSuccess":true,"Data":false}', 'no'],
    ['{"IsSuccess":false,"ErrMsg":"error:无权限"}', 'refused'],
    ['{"Message":"An error has occurred."}', 'unreachable'],
    ['{"IsSuccess":null,"ErrMsg":null}', 'unreachable'],
    ['{"IsSuccess":null,"Data":null}', 'unreachable'],
    ['<html>502</html>', 'unreachable'],
    ['', 'unreachable'],
    [undefined, 'unreachable'],
  ]
  expect(answers.map(([answer]) => [answer, tell(answer)])).toEqual(answers)
})

test('an answer for the last person does not reach the next', async () => {
  vi.stubGlobal('fetch', async () => new Response('1'))
  const late = send('/firm', {})
  // The person changes while the answer is under way, so that one is rejected; the next `send`
  // starts under the new ID.
  CC.UserID++
  await expect(late).rejects.toThrow(Abandoned)
  expect(await send('/firm', {})).toBe('1')
})

test("the firm's labels count whatever the envelope's flag says", async () => {
  const Data = JSON.stringify({ list: [{ LangKey: 'CaseName', LangValue: '案名' }] })
  // `readEnvelope` would call this refused; `readData` looks at `Data` alone.
  vi.stubGlobal('fetch', async () => Response.json({ IsSuccess: false, Data }))
  await GetLanguage()
  expect(CC.LanguageInfo).toEqual({ CaseName: '案名' })
})
