/*
 * Sets up the form for a new or an existing request. The type is either settled by what the page
 * was given or chosen in the first field, and either way loadRequest brings the fields and the
 * note that belong to it. Those land in the entry, from which the field list is built again, so
 * the form grows with the type. Saving packs the entry into one string, and afterwards the page
 * gives way to the list of that type.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { form } from '@/layouts/form'
import { enumFileRelTable } from '@/records/codes'
import { Markup } from '@/widgets/markup'
import { NOTHING, toPicked } from '@/widgets/picked'
import { findPlace, loadRequest, loadTypes, type RequestEntry, toField, toFormData } from './blocks/entry'
import { nameType, type RequestType } from './blocks/types'

declare global {
  interface Pages {
    'public_add/pub_add_f': {
      /** The request to change, or the type of a new one; without either the type is chosen here. */
      given: (Partial<RequestType> & { id?: never }) | (RequestType & { id: number })
    }
  }
}

/** Files a general request. What it asks for is up to the type, as the firm has defined it. */
export default initReady('public_add/pub_add_f', {
  plusReady(page) {
    const { appName = '', bigType = '' } = page.given
    const id = Number(page.given.id ?? 0)
    // With an id the given type counts even when its name is empty.
    const appIds = id || appName ? Number(page.given.appIds ?? 0) : 0 // a link can't name a type: then it is chosen here
    const me = toPicked(CC.UserID, CC.UserName)
    // Each option is a value, a name and a group. When the type came with the page, the options
    // are empty, nothing is found, and the name and group the page was given are used instead.
    const typeOf = ({ type, types }: RequestEntry): RequestType => {
      const [, name = appName, group = bigType] = types.find(([value]) => value === type) ?? []
      return { appIds: Number(type), appName: name, bigType: group }
    }

    // Settles two things that must agree: whether the type is a plain line or a choice, and
    // whether load asks for the request or for the list of types.
    const isTypeKnown = !!(id || appIds)
    const typeField: Field<RequestEntry> = isTypeKnown
      ? { label: '类型：', read: () => appName }
      : {
          label: '类型：',
          choice: 'type',
          of: ({ types }) => types,
          required: true,
          async changed(r) {
            // Done before the wait, so that the fields and note of the former type do not stand
            // under the new one while its own are fetched.
            Object.assign(r, { fields: [], note: '' })
            const begun = await loadRequest(0, r.type)
            if (begun) page.head({ title: nameType(typeOf(r)) })
            return begun ?? { type: '' } // without its own fields it would be saved unfinished
          },
        }

    return form<RequestEntry>({
      values: () => ({
        type: `${appIds || ''}`,
        types: [],
        fields: [],
        note: '',
        applicant: me,
        department: '',
        office: '',
        position: '',
        approvers: NOTHING,
        reason: '',
        files: '',
        memo: '',
      }),
      // The three questions do not depend on each other and run together. A person's place is
      // looked up here only for a new request.
      async load() {
        const [types, place, begun] = await Promise.all([
          isTypeKnown ? [] : loadTypes(),
          id ? {} : findPlace(me),
          isTypeKnown ? loadRequest(id, appIds) : {},
        ])
        // If the types or the request are missing, the whole load counts as failed; an empty list
        // of types is truthy and passes. The place is not checked, since spreading nothing adds
        // nothing. The request is spread last, so its values win over the others.
        return types && begun && { types, ...place, ...begun }
      },
      fields: ({ fields }) => [
        typeField,
        {
          label: '申请人：',
          pick: 'applicant',
          from: 'public/psn_sel_w',
          hint: '请选择申请人',
          required: true,
          // Department, office and position have no input of their own, so another applicant means
          // looking up his place again.
          changed: ({ applicant }) => findPlace(applicant),
        },
        {
          label: '选择审核人：',
          pick: 'approvers',
          from: 'public/psn_sel_w',
          hint: '请选择审核人',
          many: true,
          chips: true,
          required: true,
        },
        { label: '隶属部门：', read: ({ department }) => department, hint: '无隶属部门' },
        { label: '办公室：', read: ({ office }) => office, hint: '无办公室' },
        { label: '职务：', read: ({ position }) => position, hint: '无职务' },
        { label: '事由/原因：', text: 'reason', hint: '请输入事由/原因', required: true },
        ...fields.map(toField),
        { label: '上传附件', files: 'files', table: enumFileRelTable.PUBADDFILES, id: () => id },
        { label: '', own: ({ note }) => <Markup html={note} />, shown: ({ note }) => !!note },
        { label: '备注：', text: 'memo', as: 'long', max: 300 },
      ],
      // After escape the JSON holds only ASCII characters: 中 is sent as %u4E2D.
      save: (r) =>
        mySubmit({
          url: GetActionUrl('SavePubInfo', 'PublicAddService'),
          data: { formData: escape(JSON.stringify(toFormData(r, id))) },
          type: 'SubmitData',
        }),
      // Opens the list on the applicant's own requests, which is the tab with queryType 0.
      saved: (r) => page.leaveFor('public_add/pub_listIn_w', { ...typeOf(r), queryType: 0, reload: true }),
    })
  },
})
