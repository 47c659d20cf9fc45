import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { WebView as PhoneWebView } from 'react-native-webview'

import { isIos } from '#/platform/os'

import { notePage } from './pageCount'
import { watchHeight, withScript } from './pageScripts'
import { mayLoad, mayLoadInFrame, mayShow } from './requests'
import { type PageSource, type WebViewProps } from './types'

export { isWebAddress } from './requests'
export type * from './types'

/** Part of the page, since Android runs an injected script only after the last picture and frame. */
const reportHeight = `<script>${watchHeight('(height) => ReactNativeWebView.postMessage(String(height))')}</script>`

function pageOf({ source, fitsContent }: WebViewProps): PageSource {
  if ('uri' in source) return mayShow(source.uri) ? source : { html: '' }
  return fitsContent ? { html: withScript(source.html, reportHeight) } : source
}

/** Android doesn't say who asks. Of a frame's addresses it reports only data, which no page may go to. */
function isForFrame(url: string, isTopFrame: boolean): boolean {
  return isIos ? !isTopFrame : /^data:/i.test(url)
}

/** The library hands an address that isn't on this list to the system, without asking anyone. */
const everyOrigin = ['*']

export function WebView({ ref, ...props }: WebViewProps) {
  const { source, label, fitsContent, style, onError } = props
  const view = useRef<PhoneWebView>(null)
  const hasFailed = useRef(false)
  const [height, setHeight] = useState(1)
  const [attempt, setAttempt] = useState(0)

  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    stopLoading: () => view.current?.stopLoading(),
  }))

  useEffect(() => notePage, [])

  const fail = () => {
    hasFailed.current = true
    onError?.()
  }

  return (
    <View style={[fitsContent ? { height } : { flex: 1 }, style]}>
      <PhoneWebView
        key={attempt}
        ref={view}
        aria-label={label}
        source={pageOf(props)}
        style={{ backgroundColor: 'transparent' }}
        originWhitelist={everyOrigin}
        onShouldStartLoadWithRequest={({ url, isTopFrame, navigationType }) =>
          isForFrame(url, isTopFrame)
            ? mayLoadInFrame(url)
            : mayLoad({ url, isPressed: !isIos || navigationType === 'click' }, props)
        }
        // Of Android's pages `modules/privacy` refuses the camera.
        mediaCapturePermissionGrantType="deny"
        // On iOS they never do. A frame or picture could change the app's session.
        thirdPartyCookiesEnabled={false}
        // Otherwise Android opens a link to a new window outside the app, unasked.
        setSupportMultipleWindows={false}
        onLoadStart={props.onLoadStart}
        onLoad={() => {
          notePage()
          if (!hasFailed.current) props.onLoad?.()
          hasFailed.current = false
        }}
        onHttpError={fail}
        onError={() => {
          hasFailed.current = false
          onError?.()
        }}
        // The library's own notice is English and technical; the screen tells of the failure.
        renderError={() => <View />}
        // The system may end a page's process to free memory, which leaves the view blank. A page
        // given as text has no address to be reloaded from.
        onContentProcessDidTerminate={() =>
          'uri' in source ? view.current?.reload() : setAttempt(attempt + 1)
        }
        onRenderProcessGone={() => ('uri' in source ? onError?.() : setAttempt(attempt + 1))}
        onNavigationStateChange={({ url, canGoBack }) => props.onNavigate?.({ url, canGoBack })}
        {...(fitsContent && {
          scrollEnabled: false,
          // Android would enlarge the text a second time.
          textZoom: 100,
          showsVerticalScrollIndicator: false,
          onMessage: ({ nativeEvent }) => {
            // Every frame of the page can post messages, too.
            const reported = Number(nativeEvent.data)
            if (Number.isFinite(reported) && reported >= 1) setHeight(reported)
          },
        })}
        userAgent={props.userAgent}
        androidLayerType={props.drawsInSoftware ? 'software' : 'none'}
        allowFileAccess={false}
        allowsInlineMediaPlayback
        allowsFullscreenVideo
      />
    </View>
  )
}
