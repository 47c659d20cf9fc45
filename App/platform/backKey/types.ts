/** Takes the back key until the returned function is called. An open dialog gets the key first. */
export type TakeBackKey = (answer: () => void) => () => void
