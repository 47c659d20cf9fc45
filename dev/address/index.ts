/** A phone has no address that could ask for anything: none of this folder is in its build. */
import { type ComponentType } from 'react'

export const followAddress = (loadApp: () => ComponentType): ComponentType => loadApp()
