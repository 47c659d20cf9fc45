import { type UseScreenReader } from './types'

/** A browser doesn't tell. */
export const useScreenReader: UseScreenReader = () => false
