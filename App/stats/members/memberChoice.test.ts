/*
 * Checks what a press on a member's row makes of the choice, and which members an export then
 * names.
 */
import { exportRequest } from '../export/exportRequest'

import { type MemberChoice, simplified, toggled } from './memberChoice'

const family = ['nora', 'jonas']

// Every press also goes through simplified, as in the filter: nora added to jonas names the whole
// family and becomes "all".
test.each<[MemberChoice, string, string[], MemberChoice]>([
  ['all', 'jonas', family, ['jonas']],
  [['jonas'], 'jonas', family, []],
  [['jonas'], 'nora', family, 'all'],
  // As many ids as members, but not the same ones.
  [['gone'], 'nora', family, ['gone', 'nora']],
  ['all', 'nora', ['nora'], []],
  [[], 'nora', ['nora'], 'all'],
])('in the filter, %j and a press on %s of %j make %j', (choice, id, allIds, expected) => {
  expect(simplified(toggled(choice, id, allIds), allIds)).toEqual(expected)
})

// Unlike the filter, an export spells out "all" as ids, but for a lone member it names nobody.
test.each<[MemberChoice, string[], string[]]>([
  ['all', family, family],
  [['jonas'], family, ['jonas']],
  [[], family, []],
  ['all', ['nora'], []],
  [['nora'], ['nora'], []],
])('an export for %j of %j names %j', (members, allIds, memberIds) => {
  const days = { from: '2026-01-01', to: '2026-01-31' }
  // The types are given out of order to show that the request sorts them, and only the first
  // hyphen of the language becomes an underscore.
  const choices = { babyId: 'ida', days, types: [7, 6], members, allIds, language: 'zh-Hans-CN' }
  expect(exportRequest(choices)).toMatchObject({
    trackingTypes: ['6', '7'],
    exportLanguage: 'zh_Hans-CN',
    memberIds,
  })
})
