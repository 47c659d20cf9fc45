import { AppState } from 'react-native'

/** Milliseconds that a user is kept waiting for the server at most. */
const longestWait = 8000

/**
 * Resolves to the answer, or to nothing once there is no more waiting for it: it takes too long, or
 * the user has left the screen or the whole app.
 */
export function withPatience<Answer>(
  answer: Promise<Answer>,
  screen?: AbortSignal,
): Promise<Answer | undefined> {
  return new Promise((resolve) => {
    const end = (value?: Answer) => {
      clearTimeout(timer)
      app.remove()
      screen?.removeEventListener('abort', leave)
      resolve(value)
    }
    const leave = () => end()
    const timer = setTimeout(leave, longestWait)
    const app = AppState.addEventListener('change', (state) => state !== 'active' && leave())
    screen?.addEventListener('abort', leave)
    if (screen?.aborted) leave()
    void answer.then(end)
  })
}
