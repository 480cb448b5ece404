import { initReady } from '../core/page'

declare global {
  interface Pages {
    /** Whatever the finished page will take. */
    soon: { given: { [name: string]: unknown } }
  }
}

/** Stands in a window whose content is still being built. */
export default initReady('soon', { plusReady: () => () => <p class="wn-none">该功能还在开发中</p> })
