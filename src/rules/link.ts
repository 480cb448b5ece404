/**
 * The page that an address names, and what it hands over. Anybody can write an address, so it may name records and
 * modes, but never bring a site or a text of its own to be shown under the client's header.
 */
export function readLink({ pathname, search }: { pathname: string; search: string }) {
  const { open = '', ...sent } = Object.fromEntries(new URLSearchParams(search))
  const page = /^\/html\/(.*?)(\.html)?$/.exec(pathname)?.[1] ?? open
  const barred: string[] = [...BARRED]
  if (page.startsWith('case/case_add_')) barred.push('CaseID') // a stored case would lose its allotments there
  const given = Object.entries(sent).filter(([name]) => !barred.includes(name))
  return { page, given: Object.fromEntries(given.map(([name, text]) => [name, readValue(name, text)])) }
}
export const BARRED = ['url', 'content', 'appName', 'bigType', 'targetName', 'groupName'] as const

/** An address has only texts, but most pages take numbers, yes and no. */
function readValue(name: string, text: string): string | number | boolean {
  const isText = TEXTS.some((one) => one === name) || !/^(true|false|0|-?[1-9]\d{0,14})$/.test(text)
  return isText ? text : JSON.parse(text)
}
/** What some page takes as a text, whatever it says. */
// biome-ignore format: names alone
export const TEXTS = [
  'ComeBeginTime', 'FeeID', 'LeaveBeginTime', 'TypeId', 'appPersonTypeID', 'conversationType', 'currentDay', 'data',
  'dataType', 'day', 'fileName', 'flowType', 'framePage', 'from', 'invalidTaskIDApprovePsnIds', 'isFinish', 'isTheFirm',
  'mobile', 'name', 'provinceId', 'qryType', 'selIds', 'selNames', 'states', 'targetId', 'type',
] as const

/** For whoever is signed in. A frame has no header and no way back; the root is open already, the entrance is behind him. */
export const isWindowToLink = (page: string) =>
  !/_f(_|$)|^(|function\/main|index|login|guide_page|forget_pwd)$/.test(page)
