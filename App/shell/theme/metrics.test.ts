import type * as ReactNative from 'react-native'

import type * as Sizes from './metrics'

/** The sizes are fixed when the module loads, so each window needs a copy of its own. */
function metricsOn(width: number, height: number): typeof Sizes {
  jest.resetModules()
  const { Dimensions } = jest.requireActual<typeof ReactNative>('react-native')
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 })
  return jest.requireActual<typeof Sizes>('./metrics')
}

test('on the window that the sizes are drawn for nothing is scaled', () => {
  const { Metrics, moderateScale, scale, verticalScale } = metricsOn(350, 680)
  expect([scale(33), verticalScale(33), moderateScale(33)]).toEqual([33, 33, 33])
  expect([Metrics.moderateScale._400, Metrics.moderateScale._42n]).toEqual([400, -42])
})

test('a window twice as large scales in full, and by half where that is enough', () => {
  const { Metrics, moderateScale, scale, verticalScale } = metricsOn(700, 1360)
  expect([scale(10), verticalScale(10), moderateScale(10)]).toEqual([20, 20, 15])
  expect([Metrics.verticalScale._50, Metrics.moderateScale._10n]).toEqual([100, -15])
})

test('a phone held sideways at the start still has the sizes of an upright screen', () => {
  const { Metrics } = metricsOn(800, 400)
  expect([Metrics.screenWidth, Metrics.screenHeight]).toEqual([400, 800])
})
