/** The base classes that Expo's native core gives to its libraries. */
import { type Callback } from './played'

export class EventEmitter {
  private readonly _listeners = new Map<string, Set<Callback>>()

  addListener(event: string, listener: Callback) {
    // The listeners form a set, so one that is added twice for an event is called once, and a
    // single removal ends it.
    this._listeners.set(event, (this._listeners.get(event) ?? new Set()).add(listener))
    return { remove: () => this.removeListener(event, listener) }
  }

  removeListener(event: string, listener: Callback) {
    this._listeners.get(event)?.delete(listener)
  }

  removeAllListeners(event: string) {
    this._listeners.delete(event)
  }

  listenerCount(event: string) {
    return this._listeners.get(event)?.size ?? 0
  }

  emit(event: string, ...values: unknown[]) {
    // Goes through a copy, so listeners may add or remove others while they run. Such a change
    // counts from the next event on.
    for (const listener of [...(this._listeners.get(event) ?? [])]) listener(...values)
  }
}

export class NativeModule extends EventEmitter {
  constructor(readonly __expo_module_name__: string) {
    super()
  }
}

export class SharedObject extends EventEmitter {
  release() {}
}

export class SharedRef extends SharedObject {}
