/*
 * Goes through the order of precedence among the pages: maintenance, then the splash, then signed
 * in or out.
 */
import { reducers } from '#/state/reducers'

import { rootPage } from './rootPage'

/**
 * No reducer needs to know this action; it yields the initial state, whose other fields the cases
 * keep.
 */
const { app } = reducers(undefined, { type: 'start' })

test.each([
  ['maintenance', { show: true, rehydrated: false, signedIn: false }],
  ['maintenance', { show: true, rehydrated: true, signedIn: true }],
  ['splash', { show: false, rehydrated: false, signedIn: true }],
  ['signedIn', { show: false, rehydrated: true, signedIn: true }],
  ['signedOut', { show: undefined, rehydrated: true, signedIn: false }],
])('%s page for %j', (page, { show, ...flags }) => {
  // Undefined stands for a configuration without any maintenance entry, which must count as no
  // maintenance.
  const remoteConfig = show === undefined ? {} : { maintenance: { show } }
  expect(rootPage({ remoteConfig, app: { ...app, ...flags } })).toBe(page)
})
