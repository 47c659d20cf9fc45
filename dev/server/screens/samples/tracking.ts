/*
 * Samples for the screens that record a new entry. Nappy, length and weight appear twice: empty,
 * and as the voice assistant opens them. The latter bring their values in the params, set
 * isSiriNameReturned and are marked with closesItself.
 */
import type { RouteSamples } from '../sample'

export const tracking = {
  TrackingScreen: [{ title: 'The choice of an entry' }],
  SleepScreen: [{ title: 'Sleep' }],
  ContractionScreen: [{ title: 'Contractions' }],
  NappyTrackingScreen: [
    { title: 'A nappy' },
    {
      title: 'A nappy, as the voice assistant opens it',
      closesItself: true,
      params: { type: 'both', isSiriNameReturned: true },
    },
  ],
  GrowthScreen: [
    { title: 'A length' },
    {
      title: 'A length, as the voice assistant opens it',
      closesItself: true,
      params: { amount: 20, lengthType: 'inch', isSiriNameReturned: true },
    },
  ],
  WeightScreen: [
    { title: 'A weight' },
    {
      title: 'A weight, as the voice assistant opens it',
      closesItself: true,
      params: { amount: 3500, weightType: 'gram', isSiriNameReturned: true },
    },
  ],
} satisfies Partial<RouteSamples>
