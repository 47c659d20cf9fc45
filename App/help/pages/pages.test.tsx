/*
 * Covers the packaged pages: the link in the terms for every listed language, the language and
 * direction of the imprint, and the loading, failing and retrying of PackagedPage.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { appearanceOf } from '#/components/appearance'
import { languagesList } from '#/i18n'
import { outsideAddress } from '#/shell/links'

import { PackagedPage } from './PackagedPage'
import { pageHtml } from './pageHtml'
import { faqPage, imprintPage, termsPage } from './pages'

/**
 * Its question mark, ampersand and quotes would break the link if they weren't encoded.
 */
const address = 'https://maker.example/privacy?a=1&b="2"'

test.each(languagesList.countriesListData.map(({ countryCode }) => countryCode))(
  'the terms (%s) have one link, to the privacy page',
  (language) => {
    const links = [...termsPage(language, address).body.matchAll(/href="([^"]*)"/g)]
    // The encoded address has no bare question mark, so the split gives the base and one query.
    const targets = links.map(([, link = '']) => link.split('?'))
    expect(targets.map(([base, query = '']) => [base, outsideAddress(query)])).toEqual([
      ['ridaredizivi://openexternal', address],
    ])
  },
)

// Japanese stands for a language without pages and gets the English one.
test.each([
  ['de', '<html lang="de" dir="ltr">'],
  ['ar', '<html lang="ar" dir="rtl">'],
  ['ja', '<html lang="en" dir="ltr">'],
])('the imprint of %s begins with %s', (language, beginning) => {
  expect(pageHtml(imprintPage(language), appearanceOf('light'), '')).toContain(beginning)
})

test('a page that never loads, or fails, says so and can be tried again', async () => {
  jest.useFakeTimers()
  const retry = () => fireEvent.press(screen.getByRole('button', { name: /retry|again/i }))
  render(<PackagedPage label="Page" readPage={faqPage} />)
  await screen.findByLabelText('Page')
  // As long as the patience of PackagedPage, so the page counts as failed.
  act(() => jest.advanceTimersByTime(15_000))
  retry()
  fireEvent(screen.getByLabelText('Page'), 'error')
  retry()
  fireEvent(screen.getByLabelText('Page'), 'load')
  // Once the page has loaded, the timer is gone and the same wait brings no failure.
  act(() => jest.advanceTimersByTime(15_000))
  expect(screen.queryByRole('alert')).toBeNull()
  expect(screen.getByLabelText('Page')).toBeTruthy()
  jest.useRealTimers()
})
