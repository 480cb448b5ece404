import { initReady } from '../../core/page'
import type { Picked, Selecting } from '../../widgets/picked'

declare global {
  interface Pages {
    'public/department_sel_f': { given: Selecting; answer: Picked }
  }
}

export default initReady('public/department_sel_f', { plusReady: () => () => null })
