/*
 * Fills, loads and saves the form for a cost claim, new or existing. A stored claim comes in
 * through loadClaim, read turns it into the form's own shape, the fields edit that, and write
 * turns it into the keys that are sent. One set of fee types, made when the page opens, serves the
 * choice, its note and write. Each item's number ties its uploads to its key on saving, so it must
 * not change while the form is open.
 */
import { feeTypes } from '@/blocks/money/feeTypes'
import { firstApprovers } from '@/blocks/people/approvers'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { CostItem, ReimbursementClaim, SavedClaim } from '@/records/FinancialService'
import { DateFormat } from '@/rules/dates'
import { writeFileList } from '@/rules/files'
import { toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { withStored } from '@/widgets/select'

declare global {
  interface Pages {
    'personcost/personcost_add_f': {
      /** The claim to change; without one it is a new one. */
      given: { CostID?: number }
    }
  }
}

/** Claims back what somebody has laid out. */
export default initReady('personcost/personcost_add_f', {
  plusReady(page) {
    // A missing CostID becomes 0, which is falsy: load then stays undefined and the form starts
    // from its initial values.
    const CostID = Number(page.given.CostID ?? 0)
    const types = feeTypes()

    return form<Claim>({
      values: () => ({
        id: '',
        approvers: NOTHING,
        project: NOTHING,
        applicant: toPicked(CC.UserID, CC.UserName),
        payee: toPicked(CC.UserID, CC.UserName),
        charged: NOTHING,
        items: [newItem(1)],
        txtContent: '',
      }),
      load: CostID ? loadClaim : undefined,
      fields: [
        { label: '报销信息', heading: true },
        firstApprovers('审核人：', 'ReimburseApplyFlow', '请选择审核人'),
        { label: '项目名称：', pick: 'project', from: 'public/proj_sel_w', hint: '请选择项目' },
        { label: '申请人：', pick: 'applicant', from: 'public/psn_sel_w', required: true },
        { label: '领款人：', pick: 'payee', from: 'public/psn_sel_w', required: true },
        { label: '扣款人：', pick: 'charged', from: 'public/psn_sel_w', required: true },
        {
          label: '',
          lines: 'items',
          each: {
            title: ({ number }) => `费用信息${number}`,
            fields: [
              {
                label: '费用类型：',
                choice: 'type',
                // Called with the item and not just the list, since each item may bring a stored
                // type of its own.
                of: (item) => offerTypes(item, types),
                note: ({ type }) => types.note(!!type),
                optional: true,
                hint: '----请选择费用类型----',
              },
              {
                label: '费用金额：',
                text: 'txtAddMoney',
                as: 'amount',
                hint: '请输入费用金额',
                required: true,
              },
              { label: '报销日期：', date: 'date', hint: '请选择报销日期' },
              {
                label: '上传附件',
                files: 'files',
                table: 'PersonalCost',
                // Empty for an added item, and the PersonalCostID for one that was loaded.
                id: ({ id }) => id,
                // The number keeps the items' uploads apart: item 2 uses PersonalCost_2 here, and
                // write puts its files under hid_btnAddFile_2. Both names have to be built from
                // the same number.
                param: ({ number }) => ({ delFlag: 0, tempRelTable: `PersonalCost_${number}` }),
              },
            ],
            add: '添加费用信息',
            // Counts on from the last item's number and not from how many there are. If 2 was
            // removed from 1, 2 and 3, the next is 4; the count would give 3 a second time. With
            // no items left it starts at 1.
            empty: (items) => newItem((items.at(-1)?.number ?? 0) + 1),
            least: 1,
          },
        },
        { label: '备注：', text: 'txtContent', as: 'long', max: 300, hint: '在此输入内容简介' },
      ],
      save: (r) =>
        mySubmit({
          url: GetActionUrl('PersonalCostAdd', 'FinancialService'),
          data: write(r, types),
          type: 'SubmitData',
        }),
      // Going back to the claim list comes first; only if CloseToWindowPage gives a falsy result
      // does the page leave for that list, asking it to reload.
      saved() {
        if (!page.CloseToWindowPage('personcost/personcost_list_w'))
          page.leaveFor('personcost/personcost_list_w', { reload: true })
      },
    })

    // A function declaration is hoisted, so load can name it although it stands below the return.
    // A failed request gives undefined instead of a claim.
    async function loadClaim() {
      const answer = await askRecord(GetActionUrl('GetCostModel', 'FinancialService'), { CostID })
      return answer.ok ? read(answer.data) : undefined
    }
  },
})

/**
 * What the form edits. People and projects stay whole picks here, and only write spreads them into
 * keys.
 */
interface Claim {
  /**
   * Empty for a new claim; write sends it as hidCostID either way.
   */
  id: string
  approvers: Picked
  project: Picked
  applicant: Picked
  payee: Picked
  charged: Picked
  items: Item[]
  txtContent: string
}
interface Item {
  /** The stored item whose files are listed. */
  id: string
  /** Stays its own when others are removed. */
  number: number
  /**
   * The id of the chosen option as text; empty while none is chosen, which the form allows.
   */
  type: string
  /** The type that it was saved with: the firm may have given it up since. */
  stored: Picked
  /**
   * Kept as typed and sent on as text, without becoming a number in between.
   */
  txtAddMoney: string
  date: string
  files: string
}
/**
 * A blank item is dated today, at the moment it is added.
 */
const newItem = (number: number): Item => ({
  id: '',
  number,
  type: '',
  stored: NOTHING,
  txtAddMoney: '',
  date: DateFormat.format(new Date()),
  files: '',
})

/**
 * A claim with an empty or missing personList still gets one blank item, in keeping with the
 * form's least of 1.
 */
const read = (claim: ReimbursementClaim): Claim => ({
  id: toText(claim.CostID),
  approvers: toPicked(claim.ApprovePsnIDs, claim.ApprovePsnNames),
  project: toPicked(claim.CaseID, claim.CaseName),
  applicant: toPicked(claim.AddPsnID, claim.AddPsnName),
  payee: toPicked(claim.AddGetID, claim.AddGetName),
  charged: toPicked(claim.DeductPsnID, claim.DeductPsnName),
  items: claim.personList?.length ? claim.personList.map(readItem) : [newItem(1)],
  txtContent: toText(claim.CostContent),
})
/**
 * Items are numbered anew from 1 by their place, so the third one gets 3 whatever its
 * PersonalCostID is. The type and the stored pick come from the same conversion, so their ids
 * agree when the options are searched.
 */
const readItem = (item: CostItem, place: number): Item => ({
  id: toText(item.PersonalCostID),
  number: place + 1,
  type: toPicked(item.CostType).val,
  stored: toPicked(item.CostType, item.CostTypeName),
  txtAddMoney: toText(item.AddMoney),
  date: DateFormat.format(item.CostDate),
  files: '',
})

type FeeTypes = ReturnType<typeof feeTypes>
/**
 * Puts the stored type together with the present options. The field and write both go through
 * here, so a type that is on offer in the form can also be found by name on saving.
 */
const offerTypes = ({ stored }: Item, types: FeeTypes) => withStored(types.options.value, stored.val, stored.text)

/**
 * Turns the form back into the keys of the request. Each threeKeys call names the page that its
 * pick is chosen from, so a field's from and the name here have to be changed together.
 */
const write = (r: Claim, types: FeeTypes): SavedClaim => ({
  hidCostID: r.id,
  hidPersonCostID: '',
  ...threeKeys('txtPayPsnID', r.approvers, 'public/approver_sel_w'),
  ...threeKeys('txtCaseID', r.project, 'public/proj_sel_w'),
  ...threeKeys('txtAddPsnID', r.applicant, 'public/psn_sel_w'),
  ...threeKeys('txtAddGetID', r.payee, 'public/psn_sel_w'),
  ...threeKeys('txtDeductPsnID', r.charged, 'public/psn_sel_w'),
  txtContent: r.txtContent,
  PayList: r.items.map((item) => {
    const { number, type, txtAddMoney, date, files } = item
    // An empty type spreads nothing below, so CostBigType, CostType and CostTypeName are then
    // absent instead of blank. A type for which no group is found still sends its CostType, with
    // the other two undefined.
    const group = types.groupOf(type)
    return {
      txtCostType: offerTypes(item, types).find(([id]) => id === type)?.[1] ?? '',
      txtAddMoney,
      txtCostDate: date,
      [`hid_btnAddFile_${number}`]: files,
      ...writeFileList(files),
      CostDate: date,
      ...(type && { CostBigType: group?.id, CostType: type, CostTypeName: group?.name }),
    }
  }),
})
