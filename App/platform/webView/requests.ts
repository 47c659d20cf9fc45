import { type PageRequest, type WebViewProps } from './types'

/** It needs a host: on iOS the library takes any other address for a file's, and the app crashes. */
export function isWebAddress(url: string): boolean {
  return /^https?:\/\/[^\s/?#:]/i.test(url)
}

/** A web view reports an address in its standard form: "https://a.example" comes back with a slash. */
function isSameAddress(one: string, other: string): boolean {
  try {
    return new URL(one).href === new URL(other).href
  } catch {
    return false
  }
}

/**
 * The server's address that opens a session for the token in its query. Pages share the app's cookies:
 * one that led there with a token of its own would put the app into another account.
 */
function opensSession(url: string): boolean {
  try {
    const { host, pathname } = new URL(url)
    const isServer = host === new URL(process.env.EXPO_PUBLIC_BASE_URL ?? '').host
    // Some servers leave out what follows a semicolon.
    return isServer && /\/oauth(;[^/]*)?\/*$/i.test(decodeURIComponent(pathname))
  } catch {
    return false
  }
}

export const mayShow = (url: string) => isWebAddress(url) && !opensSession(url)

/** A frame inside a page, such as a video, may show the web and what the page itself has made. */
export function mayLoadInFrame(url: string): boolean {
  return mayShow(url) || /^(about|blob|data):/i.test(url)
}

/** Whether the view goes where a page wants to take it. */
export function mayLoad(
  request: PageRequest,
  { source, onRequest }: Pick<WebViewProps, 'source' | 'onRequest'>,
): boolean {
  const { url, isPressed } = request
  // iOS also asks about the source itself. A page given as text has this address.
  if (/^about:blank(#|$)/.test(url)) return !('uri' in source && mayShow(source.uri))
  if ('uri' in source && !isPressed && isSameAddress(url, source.uri)) return mayShow(url)
  return (onRequest?.(request) ?? true) && mayShow(url)
}
