/** Starts the app. What a page of its own doesn't need is not even loaded elsewhere. */
import 'react-native-gesture-handler'
import { AppRegistry } from 'react-native'

import { isPageOfItsOwn, startRootComponent } from '#/platform/rootView'

/** The name under which the native shells start the app; `plugins/withRootComponentName.js` puts it there. */
const rootComponent = 'Talvessa'

if (isPageOfItsOwn()) {
  const { App } = require('#/shell/root/App') as typeof import('#/shell/root/App')
  AppRegistry.registerComponent(rootComponent, () => App)
  startRootComponent(rootComponent)
}
