/**
 * The screens of a signed-in user, by the route that shows them; `#/shell/navigation` says what each
 * route takes.
 */
import { type ComponentType } from 'react'

import { MyBabyScreen } from '#/home'
import { MoreScreen } from '#/settings'
import { type AppRoutes, type TabScreens } from '#/shell/navigation'
import { NappyTrackingScreen, TrackingScreen } from '#/tracking'

type GetComponent = () => ComponentType

export const tabScreens: { readonly [Name in keyof TabScreens]?: GetComponent } = {
  MyBabyScreen: () => MyBabyScreen,
  MoreScreen: () => MoreScreen,
}

export const screens: readonly [route: Exclude<keyof AppRoutes, 'Tabs'>, GetComponent][] = [
  ['TrackingScreen', () => TrackingScreen],
  ['NappyTrackingScreen', () => NappyTrackingScreen],
]
