/** Starts the app. What a page of its own doesn't need is not even loaded elsewhere. */
import { type ComponentType } from 'react'
import 'react-native-gesture-handler'
import { AppRegistry } from 'react-native'

import { pushMessages } from '#/platform/pushMessages'
import { isPageOfItsOwn, startRootComponent } from '#/platform/rootView'

/** The name under which the native shells start the app; `plugins/withRootComponentName.js` puts it there. */
const rootComponent = 'Talvessa'

/** A development build shows its components on a page of their own: `?gallery`. */
const asksForGallery = __DEV__ && !!globalThis.location?.search?.includes('gallery')

if (isPageOfItsOwn()) {
  /* eslint-disable @typescript-eslint/no-require-imports */
  const App: ComponentType =
    __DEV__ && asksForGallery
      ? require('./dev/gallery/Gallery').Gallery
      : require('#/shell/root/App').App
  /* eslint-enable */
  pushMessages.onBackgroundMessage((message) => {
    console.log('setBackgroundMessageHandler', JSON.stringify(message.data))
    console.log('Message handled in the background!', message)
  })
  AppRegistry.registerComponent(rootComponent, () => App)
  startRootComponent(rootComponent)
}
