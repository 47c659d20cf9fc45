import { type ReactNode } from 'react'

/** One file shows one group of components. */
export interface Group {
  title: string
  states: State[]
  /** The states cover the screen, so each has a page of its own. */
  fullScreen?: boolean
}

export interface State {
  name: string
  render: () => ReactNode
}
