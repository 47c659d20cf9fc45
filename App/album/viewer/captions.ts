import { kindName, kindOf } from '#/components/entryKinds'
import { entrySummary } from '#/components/entrySummary'
import { t } from '#/i18n'
import { type Tracking } from '#/storage/records'

/** What the viewer says of the entry that a picture belongs to. An unknown kind shows as a feed. */
export function captionOf(entry: Tracking, isImperial: boolean) {
  const kind = kindOf(entry) ?? 'breastfeeding'
  const title = kindName(entry) ?? t('tracking.breastfeed')
  return { kind, title, detail: kind === 'picture' ? '' : entrySummary(entry, isImperial, kind) }
}
