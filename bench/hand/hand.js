/** What a page written by hand needs: requests as the signed-in person, and text made safe for markup. */
const names = ['CorpID', 'UserID', 'UserName', 'RoleID', 'DepartmentID', 'DepFatherID', 'ProductID']
/**
 * Read once, when the module loads, so localStorage has to be filled before that. A name that
 * isn't stored becomes null.
 */
const identity = Object.fromEntries(names.map((name) => [name, localStorage.getItem(name)]))

export async function ask(action, data = {}) {
  // The identity goes in last and so wins over a field of the same name in data.
  const strData = JSON.stringify({ ...data, ...identity })
  const answer = await fetch(`${localStorage.getItem('SrvUrl')}/${action}?${new URLSearchParams({ strData })}`)
  const { Data } = await answer.json()
  // Data is JSON text inside the JSON answer, hence the second parse.
  return JSON.parse(Data)
}

/**
 * A < (code 60) becomes its numbered entity, so text can't open a tag.
 */
const safe = (text) => String(text).replace(/[<>&"]/g, (letter) => `&#${letter.charCodeAt(0)};`)
export const icon = '<svg viewBox="0 0 24 24"><path d="M3 7h18v12H3zM8 7V4h8v3M3 13h18"/></svg>'
export const footer = `<footer>${['消息', '审批', '新增', '工作台', '日程'].map((tab) => `<button>${icon}${tab}</button>`).join('')}</footer>`

export const drawCase = (row) => `<article><h3>${safe(row.CaseName)}</h3>
  <p><span>${safe(row.CaseCode)} | ${safe(row.CaseBiggerTypeName)}</span><span>${row.CaseAddDate.slice(0, 10)} | ${safe(row.TackPsnName)}承接</span></p>
  <p><span>委托人：${safe(row.ClientName)}</span><b>${safe(row.CaseNowStatus)}</b></p></article>`
