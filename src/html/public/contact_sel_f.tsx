/*
 * Puts chat groups above a list of people, as two ways to one answer. The people come from
 * `listPeople`, whose options are spread into the selector; `search` and `loaded` are set on top
 * of them to keep two flags. Together these flags decide whether the groups are hidden.
 */
import { ref } from 'vue'
import type { PersonFilter } from '@/blocks/people/filter'
import { listPeople } from '@/blocks/people/list'
import { initReady } from '@/core/page'
import { GetActionUrl, GetStoredFileUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { ChatGroup } from '@/records/chats'
import { ChoiceHead, ChoiceLine } from '@/widgets/choiceLine'
import { KivList } from '@/widgets/list'
import { PersonSeal } from '@/widgets/person'
import { type Choice, type Picked, type Selecting, toChoice } from '@/widgets/picked'
import { makeSelection } from '@/widgets/selection'

declare global {
  interface Pages {
    'public/contact_sel_f': {
      given: Selecting & { disable?: 0 | 1; IsAll?: 0 | 1 }
      offers: { queryList(filter?: PersonFilter): void }
      /** People, or one chat group, which has a type and a picture. */
      answer: Picked & { type?: 1; photo?: string }
    }
  }
}

/** Whom to forward to: a chat group, or people. */
export default initReady('public/contact_sel_f', {
  plusReady(page) {
    const { disable, IsAll } = page.given
    // The groups have a selection of their own, with a single choice, apart from the one the
    // selector keeps for people.
    const selection = makeSelection({ isMany: false })
    const drawGroup = ({ GroupId, GroupName, GroupPhoto }: ChatGroup) => {
      const photo = GroupPhoto && GetStoredFileUrl(GroupPhoto)
      // A tapped group answers the page at once. `type: 1` and the picture are what set it apart
      // from an answer with people.
      const answer = ({ id, name }: Choice) => page.answer({ val: id, text: name, type: 1, photo })
      const choice = toChoice(GroupId, GroupName)
      const seal = <PersonSeal id={0} name={GroupName} photo={photo} />
      return <ChoiceLine key={GroupId} choice={choice} seal={seal} selection={selection} onChoose={answer} />
    }
    const people = listPeople()
    // `isNarrowed` tells that something was asked for, `hasFound` that it gave somebody. The
    // groups are hidden and not removed, so their list stays mounted and needn't be loaded anew.
    const isNarrowed = ref(false)
    const hasFound = ref(false)
    return selector(page, {
      ...people,
      // Stands after `...people` in order to replace its `search`, which it still calls for the
      // query itself.
      search(wanted) {
        const { keyword, kind, filter = {} } = wanted
        // A keyword `li` gives true; an empty keyword with no kind and an empty filter gives
        // false. It is set before the query is returned, since `loaded` reads it.
        isNarrowed.value = [keyword, kind, ...Object.values(filter)].some(Boolean)
        return people.search(wanted)
      },
      loaded(found) {
        // People arrive in groups, and one group with a filled list is enough. A search that finds
        // nobody gives false, which leaves the chat groups in view.
        hasFound.value = isNarrowed.value && found.some(({ list }) => list?.length)
      },
      openFilter: () => page.OpenFramePage('public/contact_sel_s_f', { framePage: 'public/contact_sel_f' }),
      above: () => (
        <>
          {/* they make way for a person who was looked for, and found */}
          <div hidden={isNarrowed.value && hasFound.value}>
            <ChoiceHead>聊天组</ChoiceHead>
            <KivList
              url={GetActionUrl('GetMessageGroupList', 'MessageService')}
              data={{ groupType: 1 }}
              isPaged={false}
              row={drawGroup}
            />
          </div>
          <ChoiceHead>联系人</ChoiceHead>
        </>
      ),
      hasAll: Number(IsAll) !== 1,
      isLocked: Number(disable) === 1,
    })
  },
})
