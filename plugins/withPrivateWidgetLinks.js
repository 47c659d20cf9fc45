const { readFileSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')
const { withDangerousMod } = require('expo/config-plugins')

const emptyClass = 'extends RNWidgetProvider {\n}'

const privateLinks = `extends RNWidgetProvider {
    @Override
    public void onReceive(android.content.Context context, android.content.Intent broadcast) {
        super.onReceive(new android.content.ContextWrapper(context) {
            @Override
            public void startActivity(android.content.Intent link) {
                super.startActivity(link.setPackage(getPackageName()));
            }
        }, broadcast);
    }
}`

/**
 * The library opens the link of a tap on Android's widget with whichever app claims its scheme, and
 * such a link holds the key of `ActionLinks`. This makes the widget's class open it in this app only.
 * Plugins run from last to first: list it before the library's, which writes that class.
 */
module.exports = function withPrivateWidgetLinks(config, widgetName) {
  return withDangerousMod(config, [
    'android',
    (project) => {
      const sources = join(project.modRequest.platformProjectRoot, 'app/src/main/java')
      const file = join(sources, ...config.android.package.split('.'), `widget/${widgetName}.java`)
      const source = readFileSync(file, 'utf8')
      if (!source.includes(emptyClass)) throw new Error(`${file} is no longer an empty class`)
      writeFileSync(file, source.replace(emptyClass, privateLinks))
      return project
    },
  ])
}
