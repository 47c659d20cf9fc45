/** Its pages get neither the camera nor the location: see `modules/privacy`. */
const webView = {
  packageImportPath: 'import com.lunova.talvessa.privacy.WebPagesPackage;',
  packageInstance: 'new WebPagesPackage()',
}

module.exports = {
  dependencies: {
    'react-native-webview': { platforms: { android: webView } },
    // It is for Apple's watch, and its Android side is an unfinished template that doesn't compile.
    'react-native-watch-connectivity': { platforms: { android: null } },
  },
}
