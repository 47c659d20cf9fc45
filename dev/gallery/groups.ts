/** Every group of the gallery, under the name that the address calls it by. */
import { buttons } from './buttons'
import { dialogs } from './dialogs'
import { type Group } from './types'

export const groups: Readonly<Record<string, Group>> = { buttons, dialogs }
