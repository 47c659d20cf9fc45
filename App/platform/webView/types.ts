import { type Ref } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'

/** An http or https address, or a whole page that the app brings along or has put together. */
export type PageSource = { uri: string } | { html: string }

export interface PageRequest {
  url: string
  /** The user pressed a link. Android doesn't tell, and counts every request as pressed. */
  isPressed: boolean
}

export interface WebViewHandle {
  goBack(): void
  stopLoading(): void
}

/**
 * Shows a page, which may run scripts and play videos. It reads none of the phone's files, and gets
 * neither the camera nor the location. Another `key` gives a fresh view without history.
 */
export interface WebViewProps {
  source: PageSource
  /** What the page is, for whoever can't see it. */
  label: string
  /**
   * Asked before the page is left for another one, links of the app's own scheme included: false
   * keeps it. Whatever it answers, only http and https addresses load.
   */
  onRequest?: (request: PageRequest) => boolean
  onLoadStart?: () => void
  /** A page has loaded. */
  onLoad?: () => void
  /** A page can't be reached, or its server refused it. Android may call `onLoad` just before. */
  onError?: () => void
  onNavigate?: (page: { url: string; canGoBack: boolean }) => void
  /**
   * Takes the height of an `html` page, and doesn't scroll. The page needs a viewport tag of the
   * device's width, and sees to the phone's font size itself.
   */
  fitsContent?: boolean
  /** Phones only. */
  userAgent?: string
  /** Android only: draws without hardware acceleration. */
  drawsInSoftware?: boolean
  /** Its background colour shows until the page draws its own. */
  style?: StyleProp<ViewStyle>
  ref?: Ref<WebViewHandle>
}
