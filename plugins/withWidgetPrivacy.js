/* global __dirname */
const { copyFileSync } = require('node:fs')
const { join } = require('node:path')
const { IOSConfig, withXcodeProject } = require('expo/config-plugins')

const widget = 'ExpoWidgetsTarget'
const manifest = 'PrivacyInfo.xcprivacy'

/**
 * The store wants a privacy manifest in the widget too, which is a program of its own. Plugins run
 * from last to first: list it before "expo-widgets", which adds that program.
 */
module.exports = function withWidgetPrivacy(config) {
  return withXcodeProject(config, (file) => {
    const { modRequest, modResults: project } = file
    const targetUuid = project.findTargetKey(widget)
    copyFileSync(
      join(__dirname, 'widgetPrivacy.xcprivacy'),
      join(modRequest.platformProjectRoot, widget, manifest),
    )
    // A prebuild with --no-clean finds its own work.
    if (!project.buildPhase('Resources', targetUuid)) {
      project.addBuildPhase([], 'PBXResourcesBuildPhase', 'Resources', targetUuid)
    }
    file.modResults = IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: manifest,
      groupName: widget,
      isBuildFile: true,
      project,
      targetUuid,
    })
    return file
  })
}
