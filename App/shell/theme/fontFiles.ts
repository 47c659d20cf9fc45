/**
 * The files behind the app's font families. They hold a free geometric typeface; its digits keep one
 * width where a text asks for `tabular-nums`.
 */
import { Jost_400Regular } from '@expo-google-fonts/jost/400Regular'
import { Jost_600SemiBold } from '@expo-google-fonts/jost/600SemiBold'

export const fontFiles = {
  'FuturaSBLunova-Book': Jost_400Regular,
  'FuturaSBLunova-DemiBold': Jost_600SemiBold,
}

/** How bold each cut is by itself. */
export const fontWeights = {
  'FuturaSBLunova-Book': '400',
  'FuturaSBLunova-DemiBold': '600',
} as const
