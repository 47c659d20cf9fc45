/** The modules that belong to views of libraries. */
import { SharedObject } from './expoObjects'
import {
  accepts,
  constants,
  expoModule,
  type Play,
  resolves,
  sendsEvents,
  turboModule,
} from './played'
import { forgetShownPhotos } from './shownPhotos'
import { safeArea, windowSize } from './Views'

/**
 * Stands in for the native modules behind the view libraries. Some entries only have to exist
 * under their name; the others answer the calls that their library makes with fixed values or do
 * nothing. The one state that comes into it is `disk`, which only the image module uses.
 */
export const viewLibraries: Play = ({ disk }) => [
  turboModule('react-native-safe-area-context', 'RNCSafeAreaContext', {
    ...constants({ initialWindowMetrics: safeArea }),
  }),
  turboModule('react-native-screens', 'RNSModule'),
  turboModule('react-native-gesture-handler', 'RNGestureHandlerModule', {
    // Only the answer counts: nothing gets installed.
    install: () => true,
    ...accepts('createGestureHandler', 'attachGestureHandler', 'updateGestureHandler'),
    ...accepts('dropGestureHandler', 'flushOperations'),
    ...accepts('handleSetJSResponder', 'handleClearJSResponder'),
  }),
  turboModule('react-native-keyboard-controller', 'KeyboardController', {
    ...constants({ keyboardBorderRadius: 0 }),
    ...sendsEvents,
    ...accepts('setInputMode', 'setDefaultMode', 'dismiss'),
    // Whichever view is asked about, it fills the window from the corner.
    viewPositionInWindow: async () => ({ x: 0, y: 0, ...windowSize }),
  }),
  turboModule('react-native-svg', 'RNSVGRenderableModule'),
  turboModule('react-native-svg', 'RNSVGSvgViewModule'),
  turboModule('react-native-webview', 'RNCWebViewModule'),
  expoModule('expo-blur', 'ExpoBlur'),
  expoModule('expo-linear-gradient', 'ExpoLinearGradient'),
  expoModule('expo-image', 'ExpoImage', {
    Image: class extends SharedObject {},
    ...resolves('clearMemoryCache'),
    // What counts as the disk cache here is the record of shown photos on `disk`, so clearing the
    // cache clears that record.
    clearDiskCache: async () => forgetShownPhotos(disk),
  }),
  expoModule('expo-video', 'ExpoVideo', {
    VideoPlayer: class extends SharedObject {
      /**
       * Neither method keeps a state or reports an event, so a player never seems to start.
       */
      play() {}
      replace() {}
    },
    VideoThumbnail: class {},
  }),
  expoModule('expo-font', 'ExpoFontLoader', { getLoadedFonts: () => [], ...resolves('loadAsync') }),
  expoModule('expo-font', 'ExpoFontUtils'),
]
