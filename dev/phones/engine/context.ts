/** A bare JavaScript context in place of the phones' engine: nothing of Node, nothing of a browser. */
import { constants, type Context, createContext, runInContext } from 'node:vm'

import missing from '../../lint/missingOnPhones.json'
import { type Clock } from './Clock'

type Run = (...values: unknown[]) => void

const frame = 16

function removeMissingBuiltIns(context: Context) {
  const remove = (owner: string, names: string[]) => {
    // `owner` is an expression evaluated inside the context, so the deletions hit the engine's own
    // objects and leave those of Node alone.
    const object: object = runInContext(owner, context)
    for (const name of names) Reflect.deleteProperty(object, name)
  }
  const intl: string[] = runInContext('Object.getOwnPropertyNames(Intl)', context)
  // Here the list says what stays: whatever else `Intl` offers is deleted.
  remove(
    'Intl',
    intl.filter((name) => !missing.intlExcept.includes(name)),
  )
  for (const [owner, names] of Object.entries(missing.statics)) remove(owner, names)
  remove('Array.prototype', missing.methods)
  // Typed arrays inherit these methods from one shared prototype, a step above that of
  // `Int8Array`. Deleting them from `Int8Array.prototype` itself would find nothing.
  remove('Object.getPrototypeOf(Int8Array.prototype)', missing.methods)
  remove('Object.getPrototypeOf(Object.getPrototypeOf([].values()))', missing.iteratorMethods)
  for (const name of [...missing.globals, 'console']) runInContext(`delete this.${name}`, context)
}

function timers(clock: Clock) {
  const cancel = (id: number) => clock.cancel(id)
  return {
    // A missing delay has to become 0 here. The clock would otherwise compute NaN as the due time,
    // and comparisons with NaN are false, so the timer would never fire.
    setTimeout: (run: Run, delay?: number, ...values: unknown[]) =>
      clock.after(delay || 0, () => run(...values)),
    // The period is passed as 0, not left undefined, because the clock takes an undefined period
    // for a timer that fires once. It repeats a period of 0 as 1 ms.
    setInterval: (run: Run, period?: number, ...values: unknown[]) =>
      clock.after(period || 0, () => run(...values), period || 0),
    requestAnimationFrame: (run: Run) => clock.after(frame, () => run(clock.elapsed)),
    clearTimeout: cancel,
    clearInterval: cancel,
    cancelAnimationFrame: cancel,
    nativePerformanceNow: () => clock.elapsed,
  }
}

/** ISO's form and those that a date gives itself. The phones' engine reads no other. */
const readableDate =
  /^([+-]\d\d)?\d{4}(-\d\d){0,2}([T ]\d\d:\d\d\S*)?$|^\w{3},? (\w{3} \d\d|\d\d \w{3}) \d{4} /

/**
 * A text such as "2024-05-01" is parsed, while "5/1/2024" gives NaN although Node could read it.
 */
const parse = (text: unknown) => (readableDate.test(String(text)) ? Date.parse(String(text)) : NaN)

/** The date keeps up with the timers. */
function dateOf(context: Context, { now }: Clock): DateConstructor {
  const own: DateConstructor = Object.assign(runInContext('Date', context), { now, parse })
  return new Proxy(own, {
    construct(_, values, kind) {
      if (values.length === 0) return Reflect.construct(own, [now()], kind)
      const isText = values.length === 1 && typeof values[0] === 'string'
      return Reflect.construct(own, isText ? [parse(values[0])] : values, kind)
    },
  })
}

export function createEngine(clock: Clock): Context {
  const context = createContext(constants.DONT_CONTEXTIFY)
  removeMissingBuiltIns(context)
  const Bytes: Uint8ArrayConstructor = runInContext('Uint8Array', context)
  return Object.assign(context, timers(clock), {
    Date: dateOf(context, clock),
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {} },
    atob,
    btoa,
    TextEncoder: class extends TextEncoder {
      encode(text?: string) {
        // Node's encoder returns bytes of Node's own `Uint8Array`. The copy makes them pass
        // `instanceof` checks within the engine.
        return Bytes.from(super.encode(text))
      }
    },
  })
}
