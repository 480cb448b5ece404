/*
 * Walks through entering clients and opposing parties, taking company data from the registry, and
 * searching for conflicts. The helpers act on the last match, since windows opened earlier stay in
 * the document beneath the newest one. Refused, failed or slow answers are prepared just before
 * the tap that should meet them. The checks then compare either what the page shows or the body of
 * the request, often with a body that was sent earlier in the same test.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { read } from './firm'
import { openWindow } from './inside'
import { alter, front, lawyer, partner, practice, replace, see, sent, signIn, tap } from './phone'

const fill = (phone: Page, label: string, text: string) => phone.getByLabel(label).last().fill(text)
async function choose(phone: Page, field: string, choice: string) {
  await phone.getByLabel(field).last().tap()
  await tap(phone, choice)
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
}
async function addContact(phone: Page, name: string) {
  await tap(phone, '添加联系人')
  await fill(phone, '姓名', name)
  await fill(phone, '手机', '13900000000')
  await tap(phone, '保存')
}
const seeContact = (phone: Page, text: string) => phone.getByText(text).last().waitFor()
async function takeCompany(phone: Page, name: string) {
  await tap(phone, '调用工商大数据')
  await phone.getByText(name).last().tap()
}

test('a client comes from the registry, and stays whole through refusals and changes', async () => {
  const phone = await signIn(partner)
  // The selector matches a class attribute that is ad or begins with ad-. If the app used such a
  // name for something needed here, a later step would not find it.
  await phone.addStyleTag({ content: '[class|=ad] { display: none }' }) // what blocks advertising hides such names
  await tap(phone, '工作台')
  await tap(phone, '客户')
  await phone.getByLabel('新增').first().tap()
  await tap(phone, '保存')
  await see(phone, '请添加联系人信息')
  await addContact(phone, '王“总”50%')
  await takeCompany(phone, '光屿网络有限公司')
  await see(phone, '客户名称【光屿网络有限公司】已存在')
  await takeCompany(phone, '天津津栖融资担保有限公司')
  await fill(phone, '利冲关键字', '津栖')
  await choose(phone, '客户性质', '民营企业')
  await choose(phone, '维系人', '陈若谷')
  // The refusal must leave the form as it was, because the double click that follows saves it
  // without filling in anything again.
  await practice('next', { action: 'ClientService/AddClient2', as: 'refuse' })
  await tap(phone, '保存')
  await see(phone, '服务器拒绝了请求')
  await phone.getByText('保存', { exact: true }).last().dblclick()
  await see(phone, '保存成功！')

  await tap(phone, '全所')
  await see(phone, '(46)') // once, although saved with two taps
  await tap(phone, '天津津栖融资担保有限公司')
  await seeContact(phone, '1 王“总”50%')
  await addContact(phone, '李律')
  await seeContact(phone, '2 李律')
  await phone.getByLabel('修改').last().tap()
  await fill(phone, '客户名称', '光屿网络有限公司')
  await tap(phone, '保存') // and not under the name that is put back
  await see(phone, '客户名称【光屿网络有限公司】已存在')
  expect(await phone.getByLabel('客户名称').inputValue()).toBe('天津津栖融资担保有限公司')
  await fill(phone, '客户地址', '柳巷1号')
  await tap(phone, '保存')
  await see(phone, '柳巷1号')
  await seeContact(phone, '2 李律')

  const asked = await sent('ClientService/GetClientInfo')
  // read asks the server anew with the parameters of the request it is given, so the same request
  // can show the client before and after the change.
  const client = await read('ClientService/GetClientInfo', asked)
  await openWindow(phone, 'client/client_add_f', { ClientID: client?.ClientID })
  await fill(phone, '法人代表', '王栖')
  const brief = await sent('ClientService/AddClient', () => tap(phone, '保存'))
  expect(brief).toMatchObject({ clientName: '津栖', industryTypeName: '租赁服务' }) // what this form doesn't show
  // Comparing the whole record shows that a form with fewer fields changed the legal
  // representative and lost nothing else.
  expect(await read('ClientService/GetClientInfo', asked)).toEqual({ ...client, ClientLegal: '王栖' })
})

test('of a company that was taken from the registry by mistake nothing is saved', async () => {
  const wrong = '贵阳黔岫数据有限公司'
  const right = '天津津栖融资担保有限公司'
  // Makes the two companies differ where leftovers would show: the right one has empty lists and
  // no OpFrom, the others have an OpTo. If the page only laid new data over the old, something of
  // the wrong company would stay in the request.
  alter('ClientService/GetCompanyInfo', (company) =>
    company?.EntName === right
      ? { ...company, Branches: [], Invests: [], ChangeRecords: [], OpFrom: undefined }
      : { ...company, OpTo: '2030-01-01 00:00:00' },
  )
  const phone = await signIn(partner)
  await openWindow(phone, 'client/client_add_w', { ClientID: 0 })
  async function ask(name: string) {
    await tap(phone, '调用工商大数据')
    await phone.getByPlaceholder('请输入关键字').fill(name)
    await phone.getByText(name).last().tap()
  }
  // Unlike ask, this waits until the company's name stands in the field, so that the next step
  // works on data that has arrived.
  async function take(name: string) {
    await ask(name)
    await expect.poll(() => phone.getByLabel('客户名称').last().inputValue()).toBe(name)
  }
  async function send() {
    // Each save is refused, so nothing is stored under these names and the same form can be sent
    // again and compared.
    await practice('next', { action: 'ClientService/AddClient2', as: 'refuse' })
    return sent('ClientService/AddClient2', () => tap(phone, '保存'))
  }
  await addContact(phone, '李律')
  await fill(phone, '利冲关键字', '黔灵')
  await choose(phone, '客户性质', '民营企业')
  await choose(phone, '维系人', '陈若谷')
  await fill(phone, '法人代表', '王黔')

  await fill(phone, '客户名称', '贵阳黔灵茶业有限公司')
  // The body before the registry was used; the one taken next is the body with the right company.
  // Both are the measures for what follows.
  const typed = await send()
  await take(right)
  const taken = await send()
  const mended = '天津津栖（融资担保）有限公司'
  await fill(phone, '客户名称', mended)
  expect(await send()).toEqual({ ...taken, clientFullName: mended }) // a name may be mended

  await take(wrong)
  await fill(phone, '客户地址', '柳巷1号')
  await take(right)
  // Equality with the earlier body leaves no room for anything of the wrong company, nor for the
  // address that was typed while it was chosen.
  expect(await send()).toEqual(taken)
  // The answer is delayed, so the address is typed while it is still on its way, and it must not
  // overwrite what was typed.
  await practice('next', { action: 'ClientService/GetCompanyInfo', wait: 500 })
  await ask(wrong)
  await fill(phone, '客户地址', '柳巷1号')
  expect(await send()).toMatchObject({ clientFullName: wrong, clientAddress: '柳巷1号' })
  await fill(phone, '客户名称', '贵阳黔灵茶业有限公司')
  // A wholly different name drops the company's data, where the mended name above kept it. What
  // remains is the form from before the registry, plus the typed address.
  expect(await send()).toEqual({ ...typed, clientAddress: '柳巷1号' }) // what was typed stays

  const undo = replace('ClientService/AddClient2', {}) // it is stored, and the answer lost
  await tap(phone, '保存')
  await see(phone, '保存失败，提交过程发生错误，请与管理员联系！')
  undo()
  // The first save did store the client, so this one meets its name.
  await tap(phone, '保存')
  await see(phone, '客户名称【贵阳黔灵茶业有限公司】已存在')
  // The registry is still to answer when the save is tapped, and the page is left meanwhile. The
  // user must then be told that nothing was submitted.
  await practice('next', { action: 'ClientService/GetCompanyInfo', wait: 2000 })
  await ask(right)
  await tap(phone, '保存')
  await phone.goBack()
  await see(phone, '页面已关闭，内容没有提交')
})

test('a lawyer finds the opposing party that he has entered, and its contacts have no status', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '工作台')
  await tap(phone, '相对方')
  await phone.getByLabel('新增').first().tap()
  await phone.getByRole('radio', { name: '自然人' }).tap()
  await fill(phone, '相对方名称', '欧阳未名')
  // The leading zero shows that the number is kept as text: read as a number, 0123 would become
  // 123.
  await fill(phone, '身份证号', '0123')
  await addContact(phone, '李律')
  await seeContact(phone, '1 李律')
  const party = await sent('OppositeService/AddOpposite', () => tap(phone, '保存'))
  expect(party).toMatchObject({ clientID: '', bigType: '1', idNumber: '0123', clientPsn: '1', director: '' })
  expect(party).not.toHaveProperty('clientState')
  // Searching the JSON text finds these names at whatever depth they stand in the contacts.
  expect(JSON.stringify(party.clientLink_List)).not.toMatch(/Status|ClientID|Labels|Services/)

  await see(phone, '保存成功！')
  await phone.getByLabel('筛选').tap()
  await fill(phone, '关键字', '未名')
  await tap(phone, '查询')
  await see(phone, '(1)')
  await tap(phone, '欧阳未名')
  await see(phone, '相对方概要信息')
  await addContact(phone, '王助理')
  await seeContact(phone, '2 王助理')
})

test('a conflict search tells what it found, never that it found nothing when it failed', async () => {
  const phone = await signIn(partner)
  await tap(phone, '工作台')
  await tap(phone, '冲突检索')
  await tap(phone, '增加查询条件')
  await tap(phone, '开始检索')
  await phone.getByText('请输入"对方"处的当事人！').waitFor()
  await tap(phone, '确定')
  const names = phone.getByPlaceholder('请输入当事人')
  await names.first().fill('“100%” | 公司')
  await names.last().fill('罗砚之')
  await practice('next', { action: 'CaseService/ConflictSearch', as: 'fail' })
  await tap(phone, '开始检索')
  await see(phone, '查询失败，请检查设备网络信号，或联系管理员！')
  // The count is taken at once, without waiting, so it has to follow the failure message. A result
  // of 0 conflicts here would pass a failed search off as a clear one.
  expect(await phone.getByText('项冲突').count()).toBe(0)
  await tap(phone, '开始检索')
  await phone.getByText('案件库(共0项冲突)').waitFor()
  await names.last().fill('罗')
  await see(phone, '检索规则') // what was found for another name says nothing of this one
  await names.last().fill('罗砚之')

  const onTop = front(phone)
  await onTop.getByText('消息', { exact: true }).tap() // the next name may stand in a mail
  // The trip to the other tab and back must leave the search results standing.
  await onTop.getByText('收件箱').waitFor()
  await onTop.getByText('工作台', { exact: true }).tap()
  await onTop.getByText('案件库(共0项冲突)').waitFor()

  await practice('next', { action: 'CaseService/GetCaseDetailList', as: 'refuse' })
  // After the refusal the same link must still be there to tap. An entry that begins with 4. shows
  // that the full list has come.
  const more = phone.getByText('展开全部(4)').first()
  await more.tap()
  await see(phone, '服务器拒绝了请求')
  await more.tap()
  await phone.getByText(/^4\. /).first().waitFor()
  await phone.getByRole('button', { name: /^与 罗砚之/ }).tap()
  await see(phone, '客户概要信息')
})

test('who may not look into conflicts is told so', async () => {
  await practice('rights', { mobile: partner, codes: [] })
  const phone = await signIn(partner)
  await tap(phone, '工作台')
  await tap(phone, '冲突检索')
  await phone.getByText('我方', { exact: true }).tap()
  await tap(phone, '对方')
  await phone.getByPlaceholder('请输入当事人').fill('罗砚之')
  await tap(phone, '开始检索')
  // The hit itself is listed even without the right; only opening it leads to the notice, where
  // the test above gets to the client's page.
  await phone.getByRole('button', { name: /^与 罗砚之/ }).tap()
  await see(phone, '为保障数据安全，此处需要冲突检索管理员权限方可查看')
})
