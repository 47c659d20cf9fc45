/*
 * Runs hand-written bodies through the reply schemas to pin down where reading is lenient and
 * where it has to fail. `v.parse` throws on a body that a schema rejects, so it serves where the
 * result is compared, while `v.is` merely answers yes or no and serves for rejections. The sample
 * entry is shared, so cases spread it into a copy instead of changing it.
 */
import * as v from 'valibot'

import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import * as replies from './replies'

setPhoneTimeZone('Europe/Berlin')

const entry = { id: 'a', trackingType: 4, trackAt: '2026-02-01T03:00:00+01:00', batchType: 1 }

test('a malformed record only costs its own place in the list', () => {
  // Null and the text are no records, and the copy with a null id lacks an essential member, so
  // three of the five drop out. The unknown member `unheard` does no harm, and an unreadable
  // `_meta` doesn't fail the page.
  const items = [entry, null, 'text', { ...entry, id: null }, { ...entry, id: 'b', unheard: {} }]
  const page = v.parse(replies.trackingPage, { items, _meta: 'lost' })
  expect(page.items).toEqual([entry, items[4]])
})

test('an empty list may be null, but has to be there', () => {
  expect(v.parse(replies.milkPage, { items: null }).items).toEqual([])
  expect(v.is(replies.milkPage, {})).toBe(false)
})

test.each([
  ['2026-01-31T23:30:00Z', '2026-02-01T00:30:00+01:00'],
  ['2026-07-01T06:00:00.000Z', '2026-07-01T08:00:00+02:00'],
  ['2026-02-01 03:00:00', '2026-02-01T03:00:00+01:00'],
  ['2026-01-31T18:00:00-08:00', '2026-01-31T18:00:00-08:00'],
])('an entry that is listed with the time %s counts as of %s', (trackAt, expected) => {
  const page = v.parse(replies.trackingPage, { items: [{ ...entry, trackAt }] })
  expect(page.items).toMatchObject([{ trackAt: expected }])
})

test.each([
  ['a page', replies.trackingPage],
  ['a profile', replies.profile],
  ['a questionnaire', replies.questionnaire],
  ['a configuration', replies.serverConfig],
])('a text, a list or a refusal is not %s', (_what, schema) => {
  expect(v.is(schema, '<html>Welcome to the hotel')).toBe(false)
  expect(v.is(schema, [])).toBe(false)
  // A configuration is checked with `record` and not with `document`, so a code other than "00"
  // doesn't make it a refusal. For a profile that code is the sole reason to fail, as its members
  // are all optional.
  if (schema !== replies.serverConfig) expect(v.is(schema, { code: '10', label: 'No' })).toBe(false)
})

test('what a configuration has of the wrong kind does not replace what is stored', () => {
  const config = v.parse(replies.serverConfig, {
    casUrl: null,
    maintenance: 'soon',
    interfaceUrls: { pumps: 'pumps', later: { nested: true } },
    markets: [{ market: 'INT_B2C' }, {}],
  })
  // Unusable members are missing here instead of being null, and the market without a name is
  // dropped from the list.
  expect(config).toEqual({
    interfaceUrls: { pumps: 'pumps' },
    markets: [
      expect.objectContaining({ market: 'INT_B2C', availableLocales: [], supportedPumps: [] }),
    ],
  })
})

test('a birthday stays the same day, whatever time the server adds to it', () => {
  const baby = { babyId: 'mia', birthday: '2026-01-01T00:00:00Z' }
  const reply = v.parse(replies.babies, { babies: [baby] })
  expect(reply.babies).toMatchObject([{ birthday: '2026-01-01' }])
})

test('a removed pump counts as removed, whichever way the server writes that', () => {
  const pumps = [1, true].map((deleteFlag) => ({ pumpId: 'a1', deleteFlag }))
  const removed = expect.objectContaining({ deleteFlag: true })
  expect(v.parse(replies.pumps, { pumps }).pumps).toEqual([removed, removed])
})

test('what a postal address has as numbers becomes text', () => {
  const address = { streetAddress1: 'Elm St', streetAddress2: 12, postalCode: 2134, city: null }
  const reply = v.parse(replies.optIn, { isOptedInForSms: true, phone: 2175550142, address })
  expect(reply).toMatchObject({
    phone: '2175550142',
    address: { streetAddress2: '12', postalCode: '02134', city: '' },
  })
})

test('the answer of the ticket service is read out of its wrapping', () => {
  const reply = { status: { passwordForgotten: true, message: "It's on its way." } }
  // The apostrophe in "It's" is deliberate: the wrapping is cut at the last `')`, so a quote
  // inside the message must not end the JSON early.
  const wrapped = `grepTicket('${JSON.stringify(reply)}')`
  expect(v.parse(replies.forgotPassword, wrapped)).toEqual(reply)
  expect(v.parse(replies.forgotPassword, reply)).toEqual(reply)
  expect(v.parse(replies.ticket, `grepTicket('{"ST":"a ticket"}')`)).toEqual({ ST: 'a ticket' })
  expect(v.is(replies.ticket, { ST: 'a ticket' })).toBe(false)
  // The wrapping matches, but `{` is not complete JSON. That has to count as a failed check, not
  // throw.
  expect(v.is(replies.ticket, "grepTicket('{')")).toBe(false)
})
