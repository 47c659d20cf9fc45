type Listener<Value> = (value: Value) => void

export function createSignal<Value>() {
  const listeners = new Set<Listener<Value>>()
  return {
    emit(value: Value) {
      for (const listener of listeners) listener(value)
    },
    /** Returns the function that ends the subscription. */
    subscribe(listener: Listener<Value>): () => void {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}
