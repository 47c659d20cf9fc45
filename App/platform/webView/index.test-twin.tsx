import { View } from 'react-native'

import { type WebViewProps } from './types'

export { isWebAddress } from './requests'
export type * from './types'

/** Shows nothing. A test finds it by its label and plays the page: `fireEvent(view, 'load')`. */
export function WebView({ ref: _ref, label, ...props }: WebViewProps) {
  return <View aria-label={label} {...props} />
}
