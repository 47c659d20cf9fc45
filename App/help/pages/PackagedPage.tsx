import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { appearanceOf, useAppearance } from '#/components/appearance'
import { LoadingSpinner } from '#/components/button'
import { StateView } from '#/components/screen'
import { usePageFont } from '#/components/usePageFont'
import { WebView, type WebViewProps } from '#/platform/webView'

import { pageHtml } from './pageHtml'
import { type Page } from './types'

interface Props extends Pick<WebViewProps, 'label' | 'onRequest'> {
  /** Asked once, when the screen opens. */
  readPage: () => Page
  isAlwaysLight?: boolean
}

/** A page that hasn't loaded after this many milliseconds counts as failed. */
const patience = 15_000

/** Shows a page that ships with the app. It keeps the language and the theme that it opened with. */
export function PackagedPage({ readPage, isAlwaysLight, ...view }: Props) {
  const theme = useAppearance()
  const colors = isAlwaysLight ? appearanceOf('light') : theme
  const [opened] = useState(() => ({ page: readPage(), colors }))
  const font = usePageFont()
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')

  useEffect(() => {
    if (state !== 'loading') return undefined
    const timer = setTimeout(() => setState('failed'), patience)
    return () => clearTimeout(timer)
  }, [state])

  if (state === 'failed') return <StateView state="failed" onRetry={() => setState('loading')} />
  return (
    <View style={[styles.fill, { backgroundColor: colors.surface }]}>
      {font !== undefined && (
        <WebView
          {...view}
          source={{ html: pageHtml(opened.page, opened.colors, font) }}
          drawsInSoftware
          onLoad={() => setState('shown')}
          onError={() => setState('failed')}
        />
      )}
      {state === 'loading' && <LoadingSpinner />}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
