/** How the cases take their figures and print them. */

export const median = (times: readonly number[]) =>
  [...times].sort((a, b) => a - b)[times.length >> 1] ?? NaN

/**
 * Runs two pieces of work in turns, so that whatever else the machine does slows both alike. The
 * first rounds fill the browser's caches and don't count.
 */
export async function inTurns<Result>(
  one: () => Promise<Result>,
  other: () => Promise<Result>,
): Promise<[Result[], Result[]]> {
  const warmUp = 3
  const rounds = 11
  const ones: Result[] = []
  const others: Result[] = []
  for (let round = 0; round < warmUp + rounds; round++) {
    ones.push(await one())
    others.push(await other())
  }
  return [ones.slice(warmUp), others.slice(warmUp)]
}

/** Prints how much longer than the `bare` times the `own` ones are, by their medians. */
export function printRatio(name: string, aim: number, own: number[], bare: number[]): void {
  const [ownTime, bareTime] = [median(own), median(bare)]
  const digits = bareTime < 10 ? 3 : 0
  console.log(
    `${name.padEnd(34)}${(ownTime / bareTime).toFixed(2)} (aim ${aim})   ` +
      `${ownTime.toFixed(digits)} ms against ${bareTime.toFixed(digits)} ms`,
  )
}
