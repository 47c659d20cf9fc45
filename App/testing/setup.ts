/** What every unit test starts from: the browser's stores, which the facilities' twins write to. */
class MemoryStorage implements Storage {
  private entries = new Map<string, string>()
  get length() {
    return this.entries.size
  }
  clear() {
    this.entries.clear()
  }
  getItem(key: string) {
    return this.entries.get(key) ?? null
  }
  key(index: number) {
    return [...this.entries.keys()][index] ?? null
  }
  removeItem(key: string) {
    this.entries.delete(key)
  }
  setItem(key: string, value: string) {
    this.entries.set(key, String(value))
  }
}

/**
 * A test fails by what it finds, and not because the machine is busy: what a test waits for itself ends
 * sooner, and says what is missing.
 */
jest.setTimeout(60_000)

Object.assign(globalThis, {
  localStorage: new MemoryStorage(),
  sessionStorage: new MemoryStorage(),
})

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})
