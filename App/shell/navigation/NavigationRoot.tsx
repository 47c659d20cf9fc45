import { type ReactNode, useRef } from 'react'
import {
  DefaultTheme,
  type LinkingOptions,
  type NavigationAction,
  NavigationContainer,
} from '@react-navigation/native'

import { isRtl } from '#/i18n'
import { doubleTap } from '#/shell/doubleTap'

import { NavigationService } from './NavigationService'
import { type Routes } from './routes'

interface Props {
  /** What shows wherever a screen draws nothing. */
  background: string
  linking?: LinkingOptions<Routes>
  onStateChange?: () => void
  children: ReactNode
}

/** The container of all screens, for a signed-in user or for one who isn't. There is one at a time. */
export function NavigationRoot({ background, onStateChange, ...props }: Props) {
  const inFront = useRef<string>(undefined)
  const noteChange = () => {
    const key = NavigationService.getNavigator()?.getCurrentRoute()?.key
    if (key !== inFront.current) doubleTap.frontChanged()
    inFront.current = key
    onStateChange?.()
  }
  return (
    <NavigationContainer<Routes>
      {...props}
      // The page keeps the title of the app.
      documentTitle={{ enabled: false }}
      ref={(container) => NavigationService.setTopLevelNavigator(container)}
      direction={isRtl() ? 'rtl' : 'ltr'}
      theme={{ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }}
      onReady={NavigationService.noteReady}
      onStateChange={noteChange}
      onUnhandledAction={logUnknownRoute}
    />
  )
}

/** Other requests that nobody follows are natural, such as closing what isn't open. */
function logUnknownRoute({ payload }: NavigationAction): void {
  if (__DEV__ && payload && 'name' in payload) {
    console.log(`No open screen leads to the route ${payload.name}`)
  }
}
