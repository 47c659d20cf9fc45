/*
 * Turns the choices made on the export screen into the request that the server expects.
 */
import { t } from '#/i18n'
import { type ExportRequest } from '#/state/serverRecords'
import { type Days } from '#/storage/entries'

import { type MemberChoice } from '../members/memberChoice'

export interface ExportChoices {
  babyId: string
  days: Days
  types: readonly number[]
  members: MemberChoice
  /** Of all members that the screen lists. */
  allIds: readonly string[]
  /** The phone's language tag: "en-US". */
  language: string
}

export function exportRequest(choices: ExportChoices): ExportRequest {
  const { babyId, days, types, members, allIds, language } = choices
  // "all" becomes the ids of the listed members; otherwise the chosen ids are used.
  const chosenIds = members === 'all' ? allIds : members
  // Types are copied before sorting, since `sort` works in place, and compared as numbers. "en-US"
  // becomes "en_US". With a single member the list stays empty.
  return {
    babyClientId: babyId,
    startDate: days.from,
    endDate: days.to,
    trackingTypes: [...types].sort((one, other) => one - other).map(String),
    exportType: t('stats_list_export.export_type'),
    exportLanguage: language.replace('-', '_'),
    memberIds: allIds.length > 1 ? [...chosenIds] : [],
  }
}
