/*
 * Builds a form that either starts a request of the big type `TypeId` or opens a stored one by
 * `chapterId`. Both ways cut the date to its day, because the date field here runs in day mode.
 * The shared fields are narrowed before they are drawn, and saving maps the record by hand to the
 * names that `AddComeChapter` takes instead of going through the saving block.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { keepAsked, requestFields, type SealEntry, sealFields, watchCounterparty } from './blocks/form'
import { loadSealTypes, loadSealUse, newSealUse, showSealList } from './blocks/record'

declare global {
  interface Pages {
    'chapter/chapter_add_f': {
      given: {
        /** One of `SEAL_BIG_TYPES`, for a new request. */
        TypeId?: string
        chapterId?: number
      }
    }
  }
}

/** The older form of a request, new or stored: of what a use of the seals may ask for, it knows only the party. */
export default initReady('chapter/chapter_add_f', {
  plusReady(page) {
    const { TypeId = '', chapterId } = page.given
    const field = sealFields(page)
    // Spread over a shared field, this hides it and also lifts its requirement, so that a field
    // nobody can see never blocks saving.
    const none = { shown: () => false, required: false }

    const seal = form<SealEntry>({
      values: () => toDay({ ...newSealUse(TypeId), copies: '2', impression: '2' }),
      async load() {
        // A missing or zero `chapterId` means a new request. Then only the seal types are loaded,
        // and the other values remain those from `values`.
        if (chapterId) {
          const use = await loadSealUse(chapterId)
          // A request that could not be loaded is passed on as it is, since `toDay` would fail on
          // its missing date.
          return use && toDay(use)
        }
        const types = await loadSealTypes(TypeId)
        return types && { types }
      },
      fields: (r) =>
        requestFields(
          {
            ...field,
            inCore: { ...field.inCore, ...none },
            seals: { ...field.seals, ...none },
            entities: { ...field.entities, ...none },
            date: { ...field.date, mode: 'date' },
            number: { ...field.number, starred: true },
            impression: { ...field.impression, required: true },
          },
          r,
        ),
      save: (r) =>
        mySubmit({
          url: GetActionUrl('AddComeChapter', 'ChapterService'),
          data: {
            chapterId: r.id,
            caseID: r.project.val,
            sealBigType: r.bigType,
            clientID: r.client.val,
            docCode: r.docCode,
            docTitle: r.docTitle,
            comeDate: r.date,
            selSealType: r.type,
            inviteProj: r.tender,
            usePsnID: r.applicant.val,
            sealNumber: r.copies,
            impression: r.impression,
            selDepartment: r.department.val,
            docToUnit: keepAsked(r).opposite.val,
            fileContent: r.content,
            checkPerson: r.approvers.val,
            fileData: r.files,
          },
          type: 'SubmitData',
        }),
      saved: () => showSealList(page),
    })
    watchCounterparty(seal.record)
    return seal
  },
})

/**
 * Keeps the first 10 characters: a day with a time behind it, 16 characters long, loses the last
 * 6, and an empty date stays empty.
 */
const toDay = (use: SealEntry): SealEntry => ({ ...use, date: use.date.slice(0, 10) })
