/*
 * Tells who has a photo and draws it as an SVG from the id alone, so an id gives the same picture
 * each time.
 */
import { at } from './pick'

/** Some people have a photo from the start. */
export const hasPortrait = (id: number) => id % 4 === 3

export function drawPortrait(id: number): Response {
  const [wall, suit] = at(
    [
      ['#dfe6ea', '#2f3e4e'],
      ['#ece4d8', '#4a3f3a'],
      ['#e3e8df', '#37423a'],
    ],
    id,
  )
  // Ids with a photo lie four apart, so the shift numbers them in sequence: 3, 7 and 11 become 0,
  // 1 and 2, one hair colour each.
  const hair = at(['#1f1d1c', '#3a2a22', '#2a2a30'], id >> 2)
  // Every second id with a photo, such as 7 or 15, gets long hair.
  const long = id % 8 === 7 ? `<path d="M62 96c0-60 76-60 76 0v42H62z" fill="${hair}"/>` : ''
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
<path d="M0 0h200v200H0z" fill="${wall}"/>${long}
<path d="M30 200c0-44 30-56 70-56s70 12 70 56z" fill="${suit}"/><path d="M82 144l18 34 18-34-5-22H87z" fill="#fff"/>
<path d="M87 120h26v22q-13 14-26 0z" fill="#e2b795"/><ellipse cx="100" cy="94" rx="30" ry="37" fill="#efc9a9"/>
<path d="M68 92c-4-52 68-52 64 0-6-18-16-24-34-25-16 1-26 9-30 25z" fill="${hair}"/></svg>`
  return new Response(svg, { headers: { 'Content-Type': 'image/svg+xml' } })
}
