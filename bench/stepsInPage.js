/**
 * Runs in the page, before the app: takes the steps that `timeStart` has left for this start, and
 * notes when each one is over. Timed from outside, the figures would hold the test tool's own
 * polling and its round trips.
 */
globalThis.benchTimes = (async () => {
  const steps = JSON.parse(sessionStorage.getItem('benchSteps') ?? '[]')
  sessionStorage.removeItem('benchSteps')

  const find = (text) =>
    document.evaluate(
      `//body//*[text()="${text}" or @aria-label="${text}"]`,
      document,
      null,
      XPathResult.FIRST_ORDERED_NODE_TYPE,
    ).singleNodeValue

  const until = (isTrue) =>
    new Promise((resolve, reject) => {
      if (isTrue()) return resolve()
      const observer = new MutationObserver(() => {
        if (!isTrue()) return
        observer.disconnect()
        resolve()
      })
      observer.observe(document, { subtree: true, childList: true, characterData: true })
      setTimeout(() => reject(new Error(`A step never ended: ${JSON.stringify(steps)}`)), 60_000)
    })

  /** Waits as a finger's event does: for the task that is running, not for all that are waiting. */
  const pause = (delay) =>
    globalThis.scheduler.postTask(() => {}, { priority: 'user-blocking', delay })

  /** The moment at which the frame that shows it is painted: nobody sees or presses it earlier. */
  async function drawn() {
    await new Promise(requestAnimationFrame)
    await pause(0)
    return performance.now()
  }

  const times = []
  let begun = 0
  for (const { after = 0, press, shows, hides } of steps) {
    if (after) await pause(after)
    // A press counts from when it was due: a busy page keeps it waiting.
    begun += after
    if (press) find(press).click()
    await until(() => (!shows || find(shows)) && (!hides || !find(hides)))
    const ended = await drawn()
    times.push(ended - begun)
    begun = ended
  }
  return times
})()
