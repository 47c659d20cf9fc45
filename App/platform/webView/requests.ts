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

/** A frame inside a page, such as a video, may show the web and what the page itself has made. */
export function mayLoadInFrame(url: string): boolean {
  return isWebAddress(url) || /^(about|blob|data):/i.test(url)
}

/** Whether the view goes where a page wants to take it. */
export function mayLoad(
  request: PageRequest,
  { source, onRequest }: Pick<WebViewProps, 'source' | 'onRequest'>,
): boolean {
  const { url, isPressed } = request
  // iOS also asks about the source itself. A page given as text has this address.
  if (/^about:blank(#|$)/.test(url)) return !('uri' in source && isWebAddress(source.uri))
  if ('uri' in source && !isPressed && isSameAddress(url, source.uri)) return isWebAddress(url)
  return (onRequest?.(request) ?? true) && isWebAddress(url)
}
