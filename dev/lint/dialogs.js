/** iOS refuses a second `Modal` beside an open one, so the app has only one. */
const { appCode, testCode } = require('./files')
const { renamed } = require('./renamed')

const modal = {
  name: 'react-native',
  importNames: ['Modal'],
  message: 'Use Dialog, Overlay or DialogLayer of #/components/dialog, which share one Modal.',
}

module.exports = {
  files: appCode,
  ignores: ['App/components/dialog/DialogHost.tsx', ...testCode],
  plugins: { dialogs: { rules: renamed({ 'one-modal': 'no-restricted-imports' }) } },
  rules: { 'dialogs/one-modal': ['error', { paths: [modal] }] },
}
