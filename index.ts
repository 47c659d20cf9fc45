/** Starts the app. What a page of its own doesn't need is not even loaded elsewhere. */
import { AppRegistry } from 'react-native'

import { pushMessages } from '#/platform/pushMessages'
import { isPageOfItsOwn, startRootComponent } from '#/platform/rootView'
import { widgets } from '#/platform/widgets'

import { followAddress } from './dev/address'

/** The name under which the native shells start the app; `plugins/withRootComponentName.js` puts it there. */
const rootComponent = 'Talvessa'

if (isPageOfItsOwn()) {
  // eslint-disable-next-line @typescript-eslint/no-require-imports
  const App = followAddress(() => require('#/shell/root/App').App)
  pushMessages.onBackgroundMessage((message) => {
    // A message may speak of the family, and others can read a phone's log.
    if (!__DEV__) return
    console.log('setBackgroundMessageHandler', JSON.stringify(message.data))
    console.log('Message handled in the background!', message)
  })
  widgets.register()
  AppRegistry.registerComponent(rootComponent, () => App)
  startRootComponent(rootComponent)
}
