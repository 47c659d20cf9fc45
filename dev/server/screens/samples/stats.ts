/*
 * Samples for the statistics and their export. An account or a param turns the same screen into
 * its variants.
 */
import type { RouteSamples } from '../sample'

export const stats = {
  StatsScreen: [
    { title: 'The statistics' },
    { title: 'The statistics of a caregiver', account: 'jonas' },
    { title: 'The pumping list, with an invalid session', params: { openListView: true } },
  ],
  StatsExportListScreen: [{ title: 'The export by e-mail' }],
} satisfies Partial<RouteSamples>
