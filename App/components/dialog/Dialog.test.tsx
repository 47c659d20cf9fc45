/*
 * Renders the whole dialog and checks what its props lead to: which buttons work, when the system
 * may dismiss it, how links are placed and opened, and how a password is revealed. The last test
 * calls `cleanHtml` directly, without rendering.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Modal } from 'react-native'
import { Provider } from 'react-redux'

import { links } from '#/platform/links'
import { plainStore } from '#/testing/plainStore'

import { cleanHtml } from './cleanHtml'
import { Dialog } from './Dialog'
import { type DialogProps } from './types'

const store = plainStore()

/**
 * Each call renders a new tree, and `screen` then looks at the latest one, so a test may call this
 * several times.
 */
function show(props: DialogProps) {
  return render(
    <Provider store={store}>
      <Dialog {...props} />
    </Provider>,
  )
}

test('each button does its own thing, and one that leads nowhere is disabled', () => {
  const [positiveOnPress, negativeOnPress, neutralPress] = [jest.fn(), jest.fn(), jest.fn()]
  show({ positive: 'Save', negative: 'Leave', negativeOnPress, neutral: 'Wait', neutralPress })
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled()
  fireEvent.press(screen.getByText('Leave'))
  // Negative was called once and without arguments, neutral not at all.
  expect([negativeOnPress, neutralPress].map((press) => press.mock.calls)).toEqual([[[]], []])

  // `buttonStyle` chooses the row of buttons, which has no place for a neutral one.
  show({ positive: 'Save', positiveOnPress, buttonStyle: true, neutral: 'Wait' })
  fireEvent.press(screen.getByText('Save'))
  expect(positiveOnPress).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Wait')).toBeNull()
})

test.each([
  [true, 1],
  [false, 0],
])('the way back of the system, cancelable: %p', (cancelable, times) => {
  const onDismiss = jest.fn()
  show({ title: 'Title', cancelable, onDismiss })
  // Calls the handler that Android's back button would reach. Without `cancelable` it must still
  // exist, but do nothing to `onDismiss`.
  screen.UNSAFE_getByType(Modal).props.onRequestClose()
  expect(onDismiss).toHaveBeenCalledTimes(times)
})

// The same two pieces change places by the language's name alone.
test.each([
  ['Danish', 'terms in full. Read on.'],
  ['Dansk', 'Read on. terms in full.'],
])('where the link stands in %s', (language, text) => {
  const link = { usText: 'Read on.', usTextLink: 'terms in full.', usLink: 'https://a.example' }
  show({ ...link, language })
  expect(screen.getByText(/Read on/)).toHaveTextContent(text)
})

test('a link of a text opens pages, and nothing that reaches into the phone', () => {
  // Replaced so that no page really opens; the recorded calls show that only the https address of
  // the three got through.
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  for (const usLink of ['https://a.example/x', 'javascript:alert(1)', 'intent://x']) {
    show({ usText: 'Read', usTextLink: 'more', usLink })
    fireEvent.press(screen.getByText('more'))
  }
  expect(open.mock.calls).toEqual([['https://a.example/x']])
})

test('a password can be shown once there is one', () => {
  const field = { placeholder: 'Code', textContentType: 'password', secureTextEntry: true } as const
  // Spaces alone don't count as a password yet.
  const { unmount } = show({ ...field, textInput: '  ' })
  expect(screen.queryByText('Show')).toBeNull()
  unmount()
  show({ ...field, textInput: 'x' })
  fireEvent.press(screen.getByText('Show'))
  expect(screen.getByLabelText('Code')).toHaveProp('secureTextEntry', false)
})

// Paragraphs holding only `<br/>` go, while the one with `<br>` stays. The width in fractions of a
// pixel is cut out but its attribute remains, and a paragraph directly inside a list item is
// unwrapped.
test('news lose what their editor left in them, and nothing that only looks like it', () => {
  const left =
    '<p style="white-space: normal;"><br/></p><p><br/></p><img style="width: 822.807px;"/>' +
    '<li><p>a</p></li><p><br></p>'
  expect(cleanHtml(left)).toBe('<img style=""/><li>a</li><p><br></p>')
})
