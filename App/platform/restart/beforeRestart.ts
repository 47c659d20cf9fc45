type Task = () => Promise<unknown>

const preparations: Task[] = []

/** What only the app's memory holds is lost with a restart, unless it is brought to the phone here. */
export function beforeRestart(prepare: Task): void {
  preparations.push(prepare)
}

export async function prepareRestart(): Promise<void> {
  await Promise.allSettled(preparations.map((prepare) => prepare()))
}

let inTurn = (restart: Task) => restart()
let underway: Promise<unknown> | undefined

/**
 * For work that a restart must not cut in two: the restart takes its turn in this queue, and what
 * comes after it runs only if it fails.
 */
export function restartInTurn(queue: typeof inTurn): void {
  inTurn = queue
  // Its module may be used for the first time while the app is already restarting.
  if (underway) void inTurn(() => Promise.allSettled([underway]))
}

/** `reload` is the restart itself. */
export async function restartBy(reload: Task): Promise<void> {
  await prepareRestart()
  underway = inTurn(reload)
  try {
    await underway
  } finally {
    underway = undefined
  }
}
