import { type Context } from 'node:vm'

type Define = (run: (...values: unknown[]) => void, id: number, ...more: unknown[]) => void

/** The numbers of the modules that have run, in their order. To be called before the bundle runs. */
export function noteModules(engine: Context): ReadonlySet<number> {
  const run = new Set<number>()
  let define: Define
  // The bundle first sets the function with which it then defines each of its modules.
  Object.defineProperty(engine, '__d', {
    get: () => define,
    set(own: Define) {
      define = (runModule, id, ...more) =>
        own(
          (...values) => {
            run.add(id)
            runModule(...values)
          },
          id,
          ...more,
        )
    },
  })
  return run
}
