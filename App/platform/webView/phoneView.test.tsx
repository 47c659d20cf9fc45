/** The phones' web view, with the events that its library sends on each system. */
import { fireEvent, render, screen } from '@testing-library/react-native'

import { isIos } from '#/platform/os'

import { WebView } from './index'
import { countPages } from './pageCount'

jest.mock('react-native-webview', () => ({ WebView: jest.requireActual('react-native').View }))

const html = '<html><head></head><body><iframe src="https://a.example" /></body></html>'
const view = () => screen.getByLabelText('Article')

test('a frame of data loads, and is no pressed link', () => {
  const onRequest = jest.fn(() => false)
  render(<WebView source={{ html }} label="Article" onRequest={onRequest} />)
  const request = { url: 'data:text/html,Hello', ...(isIos && { isTopFrame: false }) }
  expect(view().props.onShouldStartLoadWithRequest(request)).toBe(true)
  expect(onRequest).not.toHaveBeenCalled()
})

test('the page measures itself from its head on, and returns after its process has ended', () => {
  render(<WebView source={{ html }} label="Article" fitsContent />)
  const first = view()
  expect(first.props.source.html).toMatch(/ResizeObserver.*<\/head>/s)
  fireEvent(first, isIos ? 'contentProcessDidTerminate' : 'renderProcessGone')
  expect(view() === first).toBe(false)
})

test('a page counts when it has loaded and when it closes, as it may change the cookies', () => {
  const pages = countPages()
  const { unmount } = render(<WebView source={{ html }} label="Article" />)
  fireEvent(view(), 'load')
  expect(countPages()).toBe(pages + 1)
  unmount()
  expect(countPages()).toBe(pages + 2)
})
