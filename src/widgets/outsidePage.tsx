import './outsidePage.css'

const RIGHTS = 'allow-scripts allow-forms allow-popups'
const OTHERS = 'allow-popups-to-escape-sandbox allow-same-origin'

/** Somebody else's page inside one of ours, which it can neither read nor replace. */
export function OutsidePage({ url, title }: { url: string; title: string }) {
  const address = readAddress(url)
  if (!address) return null
  // its own storage is all that a page may keep; one from our own origin would find the client's there, as would a tab that it opens
  const rights = address.origin === location.origin ? RIGHTS : `${RIGHTS} ${OTHERS}`
  return <iframe class="op-page" src={address.href} title={title} sandbox={rights} referrerpolicy="no-referrer" />
}

function readAddress(url: string): URL | undefined {
  try {
    const address = new URL(url)
    return /^https?:$/.test(address.protocol) ? address : undefined
  } catch {
    return undefined
  }
}
