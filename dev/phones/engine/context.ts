/** A bare JavaScript context in place of the phones' engine: nothing of Node, nothing of a browser. */
import { constants, type Context, createContext, runInContext } from 'node:vm'

import missing from '../../lint/missingOnPhones.json'
import { type Clock } from './Clock'

type Run = (...values: unknown[]) => void

const frame = 16

function removeMissingBuiltIns(context: Context) {
  const remove = (owner: string, names: string[]) => {
    const object: object = runInContext(owner, context)
    for (const name of names) Reflect.deleteProperty(object, name)
  }
  const intl: string[] = runInContext('Object.getOwnPropertyNames(Intl)', context)
  remove(
    'Intl',
    intl.filter((name) => !missing.intlExcept.includes(name)),
  )
  for (const [owner, names] of Object.entries(missing.statics)) remove(owner, names)
  remove('Array.prototype', missing.methods)
  remove('Object.getPrototypeOf(Int8Array.prototype)', missing.methods)
  remove('Object.getPrototypeOf(Object.getPrototypeOf([].values()))', missing.iteratorMethods)
  for (const name of [...missing.globals, 'console']) runInContext(`delete this.${name}`, context)
}

function timers(clock: Clock) {
  const cancel = (id: number) => clock.cancel(id)
  return {
    setTimeout: (run: Run, delay?: number, ...values: unknown[]) =>
      clock.after(delay || 0, () => run(...values)),
    setInterval: (run: Run, period?: number, ...values: unknown[]) =>
      clock.after(period || 0, () => run(...values), period || 0),
    requestAnimationFrame: (run: Run) => clock.after(frame, () => run(clock.elapsed)),
    clearTimeout: cancel,
    clearInterval: cancel,
    cancelAnimationFrame: cancel,
    nativePerformanceNow: () => clock.elapsed,
  }
}

/** The date keeps up with the timers. */
function dateOf(context: Context, clock: Clock): DateConstructor {
  const now = () => Date.now() + clock.elapsed
  const own: DateConstructor = Object.assign(runInContext('Date', context), { now })
  return new Proxy(own, {
    construct: (_, values, kind) =>
      Reflect.construct(own, values.length > 0 ? values : [now()], kind),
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
        return Bytes.from(super.encode(text))
      }
    },
  })
}
