/*
 * Checks that a greeting without a name loses its comma but keeps a second line, a no-break space,
 * in German and in Arabic.
 */
import { render, screen } from '@testing-library/react-native'

import { WelcomePage } from './WelcomePage'

test.each([
  ['Willkommen,\nNora', 'Willkommen,\nNora'],
  ['Willkommen,\n', 'Willkommen\n\u00a0'],
  ['مرحبًا بك،\n!', 'مرحبًا بك!\n\u00a0'],
])('%j is a whole greeting, also while the name is unknown', (greeting, heading) => {
  render(<WelcomePage name="welcome_screen" greeting={greeting} paragraphs={[]} buttons={null} />)
  expect(screen.getByRole('heading').props.children).toBe(heading)
})
