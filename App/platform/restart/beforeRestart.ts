type Preparation = () => Promise<unknown>

const preparations: Preparation[] = []

/** What only the app's memory holds is lost with a restart, unless it is brought to the phone here. */
export function beforeRestart(prepare: Preparation): void {
  preparations.push(prepare)
}

export async function prepareRestart(): Promise<void> {
  await Promise.allSettled(preparations.map((prepare) => prepare()))
}
