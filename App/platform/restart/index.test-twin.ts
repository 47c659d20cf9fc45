/** Counts the restarts that the app asked for. */
export const restartApp = jest.fn(async () => {})
