/*
 * Tells a client which firm its account belongs to, by mobile number; an unknown number gives
 * undefined.
 */
import type { Serves } from '../service'

export default {
  GetAppSrvUrlByAccount({ accountName }, { world, origin }) {
    const firm = world.firms.find(({ people }) => people.some(({ Mobile }) => Mobile === accountName.trim()))
    return firm && { AppSrvUrl: `${origin}/firm`, CorpID: firm.CorpID }
  },
} satisfies Serves<'ProductService'>
