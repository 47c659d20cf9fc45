import { Alert } from 'react-native'

import { type SystemAlert } from './types'

export type * from './types'

/** iOS gives an alert a window of its own, so it need not wait for a dialog that is closing. */
export const systemAlert: SystemAlert = {
  show: ({ title = '', message, buttons }) =>
    Alert.alert(title, message, buttons, { cancelable: false }),
}
