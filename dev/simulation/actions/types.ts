import { type App } from '../app'
import { type Person } from '../person'

/** Begins one thing and resolves to its description, or to nothing when it can't be done now. */
export type Action = (person: Person, app: App) => Promise<string | undefined>
