/**
 * The one place for secrets: encrypted in the browser's database with a key that no script can read out.
 * Without a secure connection there is no such key; then, and where storage is blocked or full, nothing is remembered.
 */
export const credentials = {
  get: (name: string): Promise<string> => read(name).catch(() => ''),
  set: (name: string, secret: string): Promise<void> => write(name, secret).catch(() => {}),
}

/**
 * A name without a box gives an empty string. Decryption that fails rejects instead, and `get`
 * turns that into the same answer, so callers can't tell the two apart.
 */
async function read(name: string) {
  const box = await ask<Box | undefined>('readonly', (secrets) => secrets.get(name))
  if (!box) return ''
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv: box.iv }, await getKey(), box.text),
  )
}
async function write(name: string, secret: string) {
  // The old secret goes first: if encrypting or storing fails after this, no outdated one is left
  // to be read. An empty secret ends here, as a plain removal.
  await ask('readwrite', (secrets) => secrets.delete(name))
  if (!secret) return
  // All secrets share one key, and AES-GCM must never meet the same iv twice under it; so each
  // write draws a new one and keeps it beside the text.
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const text = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), new TextEncoder().encode(secret))
  await ask('readwrite', (secrets) => secrets.put({ iv, text } satisfies Box, name))
}

interface Box {
  iv: Uint8Array<ArrayBuffer>
  text: ArrayBuffer
}
/**
 * The key lies in the same store as the secrets, so none of them may take this name.
 */
const KEY = 'key'

async function getKey(): Promise<CryptoKey> {
  const kept = await ask<CryptoKey | undefined>('readonly', (secrets) => secrets.get(KEY))
  if (kept) return kept
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  await ask('readwrite', (secrets) => secrets.put(key, KEY))
  return key
}

/**
 * `question` must make its request at once, since an idle transaction ends by itself. That is why
 * `write` has the encrypted text ready before it asks.
 */
async function ask<T>(mode: IDBTransactionMode, question: (secrets: IDBObjectStore) => IDBRequest): Promise<T> {
  const opening = indexedDB.open('credentials', 1)
  opening.onupgradeneeded = () => opening.result.createObjectStore('secrets')
  const database = await answer<IDBDatabase>(opening)
  try {
    return await answer<T>(question(database.transaction('secrets', mode).objectStore('secrets')))
  } finally {
    database.close()
  }
}

const answer = <T>(request: IDBRequest) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
