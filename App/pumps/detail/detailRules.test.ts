/*
 * Checks which address getProductsUrl picks from each list, when absent pages count as a fault,
 * and at which levels batteryLook changes its color.
 */
import { type ProductLinks } from '#/state/serverRecords'

import { batteryLook, getProductsUrl } from './detailRules'

/**
 * The manual has German first and the website the international page first, so the expected
 * answers differ although the locale is the same. The video has neither of the two, and
 * accessories have no list at all.
 */
const pages: ProductLinks = {
  productManual: [{ de_DE: 'German manual' }, { en_INT: 'manual' }],
  productWebsite: [{ en_INT: 'website' }, { de_DE: 'German website' }],
  productVideo: [{ fr_FR: 'French video' }],
}
const market = { supportedPumps: ['Verdane', 'Kinvo'], productLinks: [{ Verdane: [pages] }] }

test('each page is the first of its list in the locale or the international one', () => {
  expect(getProductsUrl(market, 'Verdane', 'de_DE')).toEqual({
    productManualLink: 'German manual',
    productWebsiteLink: 'website',
    productVideoLink: '',
    productAccessoriesLink: '',
    areMissing: false,
  })
})

test.each([
  ['Kinvo', market, true],
  ['Glimra', market, false],
  ['Verdane', undefined, false],
])('%s has no pages, which is a fault only where it is sold', (model, inMarket, areMissing) => {
  expect(getProductsUrl(inMarket, model, 'de_DE')).toMatchObject({
    productManualLink: '',
    areMissing,
  })
})

// Both ends of each range are tried, so a limit moved by one, from 30 to 29 for instance, makes a
// row fail.
test.each([
  [['1%', '29%'], '#ba4444'],
  [['30%', '69%'], '#a52121'],
  [['70%', '100%'], '#549f70'],
  [['0%', '', '101%'], undefined],
])('a battery of %j is drawn in %s', (levels, color) => {
  for (const level of levels) expect(batteryLook(level)?.color).toBe(color)
})
