/*
 * Lists the bulletins of a firm and remembers, for each one, the ids of those who have read it.
 */
import { has, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { type Bulletin, bulletins } from '../world/bulletins'
import type { Firm } from '../world/firm'

export default {
  // `state` 1 asks for read ones, any other value for unread ones, and an empty one for both.
  GetPageList: ({ keyword, addPerson, startDate, endDate, state }, { firm, me }) =>
    bulletins(firm)
      .filter(
        ({ BulletinTitle, BulletinPerson, BulletinWorkDate, readers }) =>
          has(keyword, BulletinTitle) &&
          has(addPerson, BulletinPerson) &&
          isWithin(BulletinWorkDate, startDate, endDate) &&
          (!state || readers.has(me.UserID) === (state === '1')),
      )
      .map(describe),
  GetBulletinModel: ({ id }, { firm }) => describe(find(firm, id)),
  UpdReadFlag({ id }, { firm, me }) {
    find(firm, id).readers.add(me.UserID)
    return true
  },
} satisfies Serves<'BulletinService'>

const find = (firm: Firm, id: number) =>
  bulletins(firm).find(({ BulletinID }) => BulletinID === Number(id)) ?? refuse('公告不存在或已被删除')
/**
 * Drops `readers`, so the client doesn't learn who else has read it.
 */
const describe = ({ readers, ...bulletin }: Bulletin) => bulletin
