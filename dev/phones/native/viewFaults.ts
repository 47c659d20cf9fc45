/** Properties that a browser copes with and a phone's views don't. */
import { type OperatingSystem } from '#/platform/os/types'

import { type View } from './Views'

/** Their labels name a region of the browser's page. On a phone their content speaks for them. */
const regions = /ScrollView|WebView|Refresh/

export function faultsOf({ name, props }: View, os: OperatingSystem): string[] {
  const faults = Object.entries(props)
    .filter(([key, value]) => Number.isNaN(value) || (key === 'd' && /NaN/.test(String(value))))
    .map(([key]) => `NaN in "${key}"`)
  if (/\b(NaN|undefined)\b|\[object /.test(String(props.text ?? ''))) {
    faults.push(`the text "${props.text}"`)
  }
  // Only some of React Native's components translate these, and no native view reads them.
  if (props['aria-label'] && !props.accessibilityLabel && !regions.test(name)) {
    faults.push(`aria-label "${props['aria-label']}" without an accessibilityLabel`)
  }
  if (os === 'android' && props['aria-live'] && !props.accessibilityLiveRegion) {
    faults.push('aria-live without an accessibilityLiveRegion')
  }
  // Its own question names the app, not the page that asks.
  if (os === 'ios' && name === 'RNCWebView' && props.mediaCapturePermissionGrantType !== 'deny') {
    faults.push('leave to open the camera for a page')
  }
  return faults.map((fault) => `The view ${name} gets ${fault}.`)
}

/** A browser shows a text anywhere, a phone only inside a `Text`. */
export function faultsOfPlace(child: View, parent: View): string[] {
  if (child.name !== 'RCTRawText' || /^RCT(Virtual)?Text$|TextInput/.test(parent.name)) return []
  return [
    `The text "${child.props.text}" stands in the view ${parent.name}, where no phone shows it.`,
  ]
}
