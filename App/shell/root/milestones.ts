/** Marks how far the start of the app has come, for `npm run bench` and for profilers. */
export type Milestone = 'modulesRun' | 'prepared' | 'stateRestored'

export function reached(milestone: Milestone): void {
  performance.mark(milestone)
}
