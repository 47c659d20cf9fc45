import { restartBy } from './beforeRestart'

export { beforeRestart, prepareRestart, restartInTurn } from './beforeRestart'

/** Counts the restarts that the app asked for; the test goes on when the phone would have started anew. */
export const restartApp = jest.fn(() => restartBy(async () => {}))
