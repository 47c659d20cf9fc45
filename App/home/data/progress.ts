/**
 * How far the dashboard's loads are, as a percentage. It isn't measured in bytes: each load that ends
 * well is a step, and once the articles are there the rest follows by itself.
 */
import { GetterSetter } from '#/state/processValues'

const steps = 20
const stepTime = 100

/** `show` is called without a percentage when there is nothing to show any more. */
export function createProgress(show: (percentage?: number) => void) {
  let filling: ReturnType<typeof setInterval> | undefined

  function count() {
    const done = GetterSetter.getCompletedApis()
    GetterSetter.setCompletedApis(done + 1)
    show(done < steps ? (done * 100) / steps : undefined)
  }

  function stop() {
    clearInterval(filling)
    filling = undefined
  }

  return {
    count,

    fill() {
      count()
      filling ??= setInterval(() => {
        count()
        if (GetterSetter.getCompletedApis() < steps) return
        count()
        stop()
      }, stepTime)
    },

    /** The articles of another baby are on their way: the second half begins again. */
    reopen() {
      count()
      if (GetterSetter.getCompletedApis() > 18) GetterSetter.setCompletedApis(10)
    },

    /** Nothing is under way any more, whatever has failed. */
    rest() {
      if (!filling) show()
    },

    stop,
  }
}

export type Progress = ReturnType<typeof createProgress>
