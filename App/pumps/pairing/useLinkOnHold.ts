import { useFocusEffect } from '@react-navigation/native'

import { holdPumpLink } from '../link/hold'

/** The phone has one scan and the app one connection: while the screen is in front, the link leaves both alone. */
export function useLinkOnHold(): void {
  useFocusEffect(holdPumpLink)
}
