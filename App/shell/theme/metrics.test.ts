import { type ScaledSize } from 'react-native'

/** The sizes are fixed when the module loads, so each window needs a copy of its own. */
function metricsOn(width: number, height: number) {
  let loaded: typeof import('./metrics') | undefined
  jest.isolateModules(() => {
    const { Dimensions }: typeof import('react-native') = require('react-native')
    const window: ScaledSize = { width, height, scale: 1, fontScale: 1 }
    jest.spyOn(Dimensions, 'get').mockReturnValue(window)
    loaded = require('./metrics')
  })
  if (!loaded) throw new Error('not loaded')
  return loaded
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
