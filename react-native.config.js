/** Its pages get neither the camera nor the location: see `modules/privacy`. */
const webView = {
  packageImportPath: 'import com.lunova.talvessa.privacy.WebPagesPackage;',
  packageInstance: 'new WebPagesPackage()',
}

module.exports = {
  dependencies: { 'react-native-webview': { platforms: { android: webView } } },
}
