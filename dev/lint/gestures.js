/**
 * On Android a gesture is recognised only below a `GestureHandlerRootView`. The app has none at its
 * root, and neither the browser nor the unit tests miss it.
 */
const { appCode } = require('./files')
const { renamed } = require('./renamed')

const imports = (name) => `ImportSpecifier[imported.name="${name}"]`

const withoutRoot = {
  selector: `Program:not(:has(${imports('GestureHandlerRootView')})) ${imports('GestureDetector')}`,
  message: 'Put a GestureHandlerRootView around the GestureDetector, or Android ignores it.',
}

module.exports = {
  files: appCode,
  plugins: { gestures: { rules: renamed({ 'root-view': 'no-restricted-syntax' }) } },
  rules: { 'gestures/root-view': ['error', withoutRoot] },
}
