/**
 * A sandboxed frame. Its page has an origin of its own, even if it comes from the app's server, and
 * so reaches neither the app's page nor its storage or cookies.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import * as v from 'valibot'

import { pageReporter, withScript } from './pageScripts'
import { isWebAddress, mayLoad } from './requests'
import { type PageSource, type WebViewProps } from './types'

export { isWebAddress } from './requests'
export type * from './types'

const Report = v.variant('kind', [
  v.object({ kind: v.picklist(['load', 'link']), url: v.string() }),
  v.object({ kind: v.literal('height'), height: v.pipe(v.number(), v.finite()) }),
])

const addressOf = (page: PageSource) => ('uri' in page ? page.uri : 'about:blank')

export function WebView(props: WebViewProps) {
  const { source } = props
  return <History key={'uri' in source ? source.uri : source.html} {...props} />
}

/** The pages visited so far. Each gets a new frame, which keeps them out of the browser's history. */
function History({ ref, ...props }: WebViewProps) {
  const { source, fitsContent, style } = props
  const [visited, setVisited] = useState<PageSource[]>([])
  const [height, setHeight] = useState(1)

  useImperativeHandle(ref, () => ({
    goBack: () => setVisited((pages) => pages.slice(0, -1)),
    // A frame of another origin can't be stopped; it reports a page only once that is there.
    stopLoading: () => {},
  }))

  return (
    <View style={[fitsContent ? { height } : { flex: 1 }, style]}>
      <Frame
        {...props}
        key={visited.length}
        page={visited.at(-1) ?? source}
        onAddress={(url) => props.onNavigate?.({ url, canGoBack: visited.length > 0 })}
        onHeight={setHeight}
        onLink={(url) => {
          if (!mayLoad({ url, isPressed: true }, props) || !isWebAddress(url)) return
          setVisited([...visited, { uri: url }])
        }}
      />
    </View>
  )
}

interface FrameProps extends WebViewProps {
  page: PageSource
  onAddress: (url: string) => void
  onLink: (url: string) => void
  onHeight: (height: number) => void
}

function Frame({ page, label, fitsContent, ...on }: FrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const address = addressOf(page)

  const start = useEffectEvent(() => {
    on.onLoadStart?.()
    on.onAddress(address)
  })
  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || !v.is(Report, data)) return
    if (data.kind === 'height') on.onHeight(data.height)
    else if (data.kind === 'link') on.onLink(data.url)
    // A form or a redirection has led elsewhere.
    else if (isWebAddress(data.url) && data.url !== address) on.onAddress(data.url)
  })
  useEffect(() => {
    start()
    const listener = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  const finish = async () => {
    const isThere = 'html' in page || (await isReachable(page.uri))
    if (!frame.current) return
    if (isThere) on.onLoad?.()
    else on.onError?.()
  }

  return (
    <iframe
      ref={frame}
      title={label}
      sandbox="allow-scripts allow-forms"
      allow="fullscreen *"
      {...('html' in page
        ? { srcDoc: withScript(page.html, pageReporter) }
        : { src: isWebAddress(address) ? address : 'about:blank' })}
      scrolling={fitsContent ? 'no' : undefined}
      onLoad={() => void finish()}
      style={{ flex: 1, width: '100%', minHeight: 0, border: 'none' }}
    />
  )
}

/** A frame reports a load for the browser's own error page too. */
async function isReachable(uri: string): Promise<boolean> {
  if (!isWebAddress(uri)) return false
  const reply = await fetch(uri, { mode: 'no-cors', credentials: 'omit' }).catch(() => undefined)
  void reply?.body?.cancel()
  return reply !== undefined && (reply.ok || reply.type === 'opaque')
}
