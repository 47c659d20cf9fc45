/*
 * Three ways to open the feed screen: plain, or with one flag set in its params.
 */
import type { RouteSamples } from '../sample'

export const breastfeeding = {
  BreastFeedingScreen: [
    { title: 'A feed' },
    { title: 'A feed, started on the left', params: { isLeftPress: true } },
    { title: 'A feed on both sides', params: { isBothPressed: true } },
  ],
} satisfies Partial<RouteSamples>
