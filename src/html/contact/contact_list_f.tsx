/*
 * Lists people in groups and narrows them by department, keyword or the filter page. The bar
 * writes depID and keyword, queryList reads both and asks the list through its handle, and the
 * loaded groups set the count in the window's head. Other pages reach queryList and the chat group
 * offers through the object that plusReady returns.
 */
import { ref, shallowRef } from 'vue'
import { departments } from '@/blocks/people/departments'
import type { PersonFilter } from '@/blocks/people/filter'
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import type { PersonGroup, PersonQuery } from '@/records/PersonService'
import { ChoiceHead, PeopleUnder } from '@/widgets/choiceLine'
import { FindBar, kindsOf } from '@/widgets/findBar'
import { KivList, type ListHandle } from '@/widgets/list'
import { toChoice } from '@/widgets/picked'
import { SearchBox } from '@/widgets/searchBox'
import { chatGroups, type GroupOffers } from './blocks/chatGroups'

declare global {
  interface Pages {
    'contact/contact_list_f': { offers: GroupOffers & { queryList(filter?: PersonFilter): void } }
  }
}

/** Everybody in the firm, by initial. */
export default initReady('contact/contact_list_f', {
  plusReady(page) {
    // Filled by Vue once KivList is mounted, since draw passes it as the ref.
    const list = shallowRef<ListHandle<PersonQuery>>()
    const groups = chatGroups(page)
    const keyword = ref('')
    const depID = ref('')
    const isSearching = ref(false)
    const drawDepartments = kindsOf(departments)

    /** A filter holds for one search: the next word or department looks among all again. */
    async function queryList(filter?: PersonFilter) {
      isSearching.value = true
      // The filter is spread last, so where it names keyword or depID its value wins over the bar,
      // for this call alone.
      const isLast = await list.value?.queryList({ keyword: keyword.value, depID: depID.value, ...filter })
      // The busy mark is cleared only when the list reports this call as the last, so an earlier
      // search does not end the mark of a later one.
      if (isLast) isSearching.value = false
    }

    // A choice carries its id as text, while the contact page takes PsnID as a number.
    const open = ({ id }: { id: string }) => page.OpenWindowPage('contact/contact_info_w', { PsnID: Number(id) })
    // A group without a name or list is drawn with an empty initial or with nobody under it.
    const drawGroup = ({ name = '', list = [] }: PersonGroup) => (
      <PeopleUnder
        key={name}
        initial={name}
        people={list.map(({ PersonID, PersonName }) => toChoice(PersonID, PersonName))}
        onChoose={open}
      />
    )
    // Counts people, not groups: lists of 4, 0 and 6 give 10, and a group without a list adds 0.
    const countPeople = (groups: readonly PersonGroup[]) =>
      page.head({ count: groups.reduce((sum, { list = [] }) => sum + list.length, 0) })

    const draw = () => (
      <>
        <FindBar
          onFilter={() => page.OpenFramePage('contact/contact_list_search_f', { framePage: 'contact/contact_list_f' })}
        >
          {drawDepartments(depID.value, (chosen) => {
            // Has to be set first, since queryList reads depID from the ref and gets no argument
            // here.
            depID.value = chosen
            queryList()
          })}
          <SearchBox
            value={keyword.value}
            hint="在结果中搜索"
            isBusy={isSearching.value}
            onInput={(typed) => {
              // Typing just stores the word; onSearch starts the search.
              keyword.value = typed
            }}
            onSearch={() => queryList()}
          />
        </FindBar>
        {groups.draw()}
        <ChoiceHead>联系人</ChoiceHead>
        <KivList
          ref={list}
          url={GetActionUrl('GetPersonControl', 'PersonService')}
          data={{}}
          row={drawGroup}
          isPaged={false}
          loaded={countPeople}
        />
      </>
    )
    // The offers are spread in beside queryList because the Pages declaration promises them all on
    // one object.
    return { draw, queryList, ...groups.offers }
  },
})
