/*
 * These entries load a web view from a text and from the server, and print below it what it
 * reports. `Reporting` turns the view's callbacks into state: the outcome of loading, the last
 * requested address and whether there is a page to go back to. The ref serves the opposite
 * direction, for the command to go back.
 */
import { useRef, useState } from 'react'

import { AppText } from '#/components/AppText'
import { TextButton } from '#/components/button'
import { layoutDirection } from '#/platform/layoutDirection'
import { type PageSource, WebView, type WebViewHandle } from '#/platform/webView'

import { type Group } from './types'

/**
 * The direction is filled in while the module loads, so it has to be settled by then. The link at
 * the end uses a scheme of the app, which gives `onRequest` something other than a web page to
 * report.
 */
const article = `<!doctype html>
<html lang="en" dir="${layoutDirection.isRtl() ? 'rtl' : 'ltr'}"><title>Article</title>
<body style="font: 17px/1.5 sans-serif; margin: 20px; background: white">
<h1>An article</h1><p>The view is as high as this page.</p>
<p><a href="app://open?article=2">A link for the app</a></p>`

/** Says below the page what the view has reported. */
function Reporting({ source, fitsContent }: { source: PageSource; fitsContent?: boolean }) {
  const view = useRef<WebViewHandle>(null)
  // Stays at "Loading" until the first report. After that, the latest of `onLoad` and `onError`
  // decides the text.
  const [outcome, setOutcome] = useState('Loading')
  const [link, setLink] = useState('none')
  const [canGoBack, setCanGoBack] = useState(false)
  return (
    <>
      <WebView
        ref={view}
        label="Sample page"
        source={source}
        fitsContent={fitsContent}
        onLoad={() => setOutcome('Loaded')}
        onError={() => setOutcome('Failed')}
        onNavigate={(page) => setCanGoBack(page.canGoBack)}
        onRequest={({ url }) => {
          // Records the address and gives the same answer for every request, so no link is treated
          // differently here.
          setLink(url)
          return true
        }}
      />
      <AppText align="center">{`${outcome}. Last link: ${link}`}</AppText>
      {canGoBack && <TextButton title="Back" onPress={() => view.current?.goBack()} />}
    </>
  )
}

/**
 * Resolves a path against the page's own address: one that starts with a slash keeps the host and
 * port and replaces the rest. It needs a browser's `window`, and it is called only when a state
 * renders.
 */
const onServer = (path: string) => ({ uri: new URL(path, window.location.href).href })

export const webViews: Group = {
  title: 'Web view',
  fullScreen: true,
  states: [
    {
      name: 'As high as its page',
      render: () => <Reporting source={{ html: article }} fitsContent />,
    },
    { name: 'From the server', render: () => <Reporting source={onServer('/dev/screens')} /> },
    { name: 'Missing page', render: () => <Reporting source={onServer('/missing.html')} /> },
  ],
}
