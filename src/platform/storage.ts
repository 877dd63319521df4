// One localStorage entry per key, holding the value as JSON, so that 0, "", false, a missing key and a record stay apart.

export function getStorage<Value = unknown>(key: string): Value | undefined {
  try {
    const text = localStorage.getItem(key)
    return text === null ? undefined : (JSON.parse(text) as Value)
  } catch {
    // Storage is switched off, or something else wrote the entry: as good as nothing stored.
    return undefined
  }
}

export function setStorage(key: string, value: unknown) {
  try {
    if (value === undefined) localStorage.removeItem(key)
    else localStorage.setItem(key, JSON.stringify(value))
  } catch (error) {
    console.warn(`[storage] ${key} not stored`, error)
  }
}

export function removeStorage(key: string) {
  setStorage(key, undefined)
}
