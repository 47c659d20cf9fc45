/*
 * Samples for the list of checklists and for a single one, whose params are a function, so the
 * content set is read when they are asked for.
 */
import { contentSet } from '#/checklists/sets/contentSets'

import { first, type RouteSamples } from '../sample'

export const checklists = {
  ChecklistScreen: [{ title: 'Checklists' }],
  ChecklistDetailScreen: [
    {
      title: 'One checklist',
      params: () => ({ item: first(contentSet('checklistEnGB').checkListItems, 'checklist') }),
    },
  ],
} satisfies Partial<RouteSamples>
