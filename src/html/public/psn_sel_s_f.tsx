import { initReady } from '../../core/page'
import { personFilter } from './personFilter'

declare global {
  interface Pages {
    'public/psn_sel_s_f': { given: { framePage: 'public/psn_sel_f' } }
  }
}

export default initReady('public/psn_sel_s_f', { plusReady: personFilter })
