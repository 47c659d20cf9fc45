/**
 * Tells that the app catches up with the server, because it has started or the user is back. What that
 * brings is stored, and screens follow the database. Those that show other answers of the server ask
 * for them at the same moment (`useCatchUp` in `App/components`).
 */
import { createSignal } from '#/storage/signal'

const signal = createSignal<void>()

export const announceCatchUp = () => signal.emit()

export const onCatchUp = signal.subscribe
