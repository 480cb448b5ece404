/** Every test starts on this Wednesday morning, whatever the machine's clock says. */
export const START = '2026-06-10T10:00:00+08:00'
export const ZONE = 'Asia/Shanghai'

/** Puts the clock forward or back, and lets it run on. Phones are sent this function's text: it can import nothing. */
export function shiftClock(milliseconds: number) {
  const Machine = Date
  const now = () => Machine.now() + milliseconds
  globalThis.Date = new Proxy(Machine, {
    construct: (target, values, kind) => Reflect.construct(target, values.length ? values : [now()], kind),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  })
}
