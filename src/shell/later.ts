export interface Later<T> {
  promise: Promise<T>
  resolve(value: T): void
  reject(reason: Error): void
}

/** A promise that is settled from outside: `Promise.withResolvers`, which the oldest phones lack. */
export function later<T>(): Later<T> {
  let settlers!: Omit<Later<T>, 'promise'>
  const promise = new Promise<T>((resolve, reject) => {
    settlers = { resolve, reject }
  })
  return { promise, ...settlers }
}
