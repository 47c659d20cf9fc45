type Listener<Value> = (value: Value) => void

export function createSignal<Value>() {
  const listeners = new Set<Listener<Value>>()
  return {
    /** A listener that fails takes neither the others nor the caller with it. */
    emit(value: Value) {
      for (const listener of listeners) {
        try {
          listener(value)
        } catch (error) {
          console.warn(error)
        }
      }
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
