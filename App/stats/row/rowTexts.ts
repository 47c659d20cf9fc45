/** What a row of the list says about its entry. */
import { lengthText, volumeText, weightText } from '#/components/entryAmounts'
import { feedName, kindOf, nappyName } from '#/components/entryKinds'
import { t } from '#/i18n'
import {
  convertSecondsToMinHours,
  convertSecToHourMin,
  diffInDaysFromNow,
  toDate,
} from '#/shell/dates'
import { getEndingSide } from '#/shell/entries'
import { endingSides, storedMilkFeed } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

import { painName } from '../painLevels'

/** Up to three short texts, the main one first. */
export function rowTexts(entry: Tracking, isImperial: boolean): string[] {
  return figuresOf(entry, isImperial).filter(Boolean)
}

function figuresOf(entry: Tracking, isImperial: boolean): string[] {
  const seconds = entry.durationTotal || 0
  const duration = convertSecToHourMin(Math.trunc(seconds))
  const oneSide = entry.lastBreast === endingSides.both ? '' : getEndingSide(entry.lastBreast)
  switch (kindOf(entry)) {
    case 'contraction':
      return [convertSecondsToMinHours(seconds), painName(entry.painLevel)]
    case 'breastfeeding':
      return [convertSecToHourMin(seconds), oneSide]
    case 'pumping':
      return [volumeText(entry, isImperial), duration, oneSide || t('breastfeeding_pump.both')]
    case 'bottle':
      return [volumeText(entry, isImperial), feedName(entry.feedType)]
    case 'nappy':
      return [nappyName(entry.batchType)]
    case 'sleep':
      return [duration]
    case 'weight':
      return [weightText(entry, isImperial)]
    case 'length':
      return [lengthText(entry, isImperial, 'chart')]
    case 'picture':
      return [t('tracking.picture')]
    case undefined:
      return []
  }
}

/** `now` moves once a minute, so an entry up to a minute ahead of it was made just now. */
export function ageText({ trackAt }: Tracking, now: number): string {
  const ahead = toDate(trackAt).getTime() - now
  return diffInDaysFromNow(trackAt, ahead > 0 && ahead <= 60_000 ? now + ahead : now)
}

/** The small marks on a row, beside that of its author. */
export function marksOf(entry: Tracking) {
  return {
    isBadSession: entry.isBadSession,
    isFromPump: kindOf(entry) === 'pumping' && Boolean(entry.pumpId),
    hasNote: Boolean(entry.remark),
    hasStoredMilk: entry.feedType === storedMilkFeed || entry.savedMilk,
  }
}

/** What the marks mean, for screen readers. */
export function markNames(entry: Tracking, author: 'mother' | 'caregiver' | undefined): string[] {
  const { isBadSession, isFromPump, hasNote, hasStoredMilk } = marksOf(entry)
  return [
    author && t(`caregivers.${author}`),
    isBadSession && t('accessibility_labels.entry_bad_session'),
    isFromPump && t('accessibility_labels.entry_from_pump'),
    hasNote && t('accessibility_labels.entry_has_note'),
    hasStoredMilk && t('stats_bottle.saved_milk'),
  ].filter((name) => typeof name === 'string')
}
