import { type ViewStyle } from 'react-native'

import { isIos } from '#/platform/os'

const backIcon: ViewStyle = isIos ? { margin: 12 } : {}

export const ApplicationStyles = { backIcon } as const
