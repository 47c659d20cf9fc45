import { type Context, runInContext } from 'node:vm'

import { type Clock } from './Clock'

type BuiltIns = Pick<typeof globalThis, 'Array' | 'Error' | 'Object' | 'Promise' | 'Uint8Array'>

const isClass = (value: object) => String(value).startsWith('class')

/**
 * Hands values from the played native side to the app. They are made anew from the engine's own
 * built-ins, since an array of Node would bring along the methods that phones lack.
 */
export class Bridge {
  /** The arguments of every call of the app that has succeeded, by names such as "BleManager.scan". */
  readonly calls = new Map<string, unknown[][]>()
  /** How many functions and members of the native side the app has called, those that failed too. */
  callCount = 0
  private readonly own: BuiltIns
  private readonly knownClasses = new WeakSet<object>()

  constructor(
    engine: Context,
    private readonly clock: Clock,
  ) {
    this.own = runInContext('({ Array, Error, Object, Promise, Uint8Array })', engine)
  }

  /** `name` is what calls of it, or of its members, are noted under. */
  toApp(value: unknown, name = ''): unknown {
    const { own } = this
    // Whatever isn't one of Node's objects is a plain value or the app's own.
    if (!(value instanceof Object)) return value
    if (value instanceof Promise) return this.promise(value, name)
    if (value instanceof Error) return new own.Error(value.message)
    if (value instanceof Uint8Array) return own.Uint8Array.from(value)
    if (value instanceof ArrayBuffer) return own.Uint8Array.from(new Uint8Array(value)).buffer
    if (Array.isArray(value)) return own.Array.from(value, (item) => this.toApp(item, name))
    if (typeof value === 'function') {
      return isClass(value) ? this.class(value, name) : this.function(value, name)
    }
    if (Object.getPrototypeOf(value) !== Object.prototype) return value
    return own.Object.fromEntries(
      Object.entries(value).map(([key, member]) => [key, this.toApp(member, `${name}.${key}`)]),
    )
  }

  /** Calls a function of the app as the native side does: later, never within the app's own call. */
  callBack(callback: (...values: never[]) => void, ...values: unknown[]): void {
    const copies = values.map((value) => this.toApp(value))
    this.clock.after(0, () => Reflect.apply(callback, undefined, copies))
  }

  private promise(work: Promise<unknown>, name: string) {
    return new this.own.Promise((resolve, reject) => {
      work.then(
        (value) => this.callBack(resolve, this.toApp(value, name)),
        (error) => this.callBack(reject, error),
      )
    })
  }

  private function<Played extends Function>(played: Played, name: string): Played {
    return new Proxy(played, {
      apply: (_, self, values) => {
        this.callCount++
        const note = () => {
          if (!this.calls.has(name)) this.calls.set(name, [])
          this.calls.get(name)?.push(values)
        }
        try {
          const result = Reflect.apply(played, self, values)
          if (result instanceof Promise) result.then(note, () => {})
          else note()
          return this.toApp(result, name)
        } catch (error) {
          throw this.toApp(error)
        }
      },
    })
  }

  private class(played: Function, name: string) {
    if (this.knownClasses.has(played)) return played
    this.knownClasses.add(played)
    for (const owner of [played, played.prototype]) {
      for (const [key, { value, get }] of Object.entries(Object.getOwnPropertyDescriptors(owner))) {
        if (key === 'constructor' || typeof (get ?? value) !== 'function') continue
        const bridged = this.function(get ?? value, `${name}.${key}`)
        Object.defineProperty(owner, key, get ? { get: bridged } : { value: bridged })
      }
    }
    return played
  }
}
