/*
 * Lists the kinds of entry for a report as rows to tick, and exports the full list that the screen
 * starts with. The ticked types belong to the parent; each press hands it a new array and leaves
 * the old one as it was.
 */
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'

import { CheckRow } from '../members/CheckRow'
import { pictureSize } from '../members/MemberRows'
import { TypeDrawing } from '../typeRow/TypeDrawing'

/**
 * The order here is the order on the screen. The third item completes the key of the row's
 * accessibility label, as in `checkbox_export_diaper`.
 */
const rows = [
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING, 'stats_breastfeeding.title', 'breastfeeding'],
  [GlobalConstants.TRACKING_TYPE_PUMPING, 'stats_pumping.title', 'pumping'],
  [GlobalConstants.TRACKING_TYPE_BOTTLE, 'stats_bottle.title', 'bottle_feeding'],
  [GlobalConstants.TRACKING_TYPE_DIAPER, 'stats_nappy.title', 'diaper'],
  [GlobalConstants.TRACKING_TYPE_SLEEP, 'stats_sleep.title', 'sleep'],
  [GlobalConstants.TRACKING_TYPE_GROWTH, 'stats_growth.title', 'length'],
  [GlobalConstants.TRACKING_TYPE_WEIGHT, 'stats_weight.title', 'weight'],
] as const

export const exportTypes: readonly number[] = rows.map(([type]) => type)

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

interface Props {
  types: readonly number[]
  onChange: (types: readonly number[]) => void
}

/** The types of entry that a report can hold, under a row for all of them. */
export function TypeRows({ types, onChange }: Props) {
  // Comparing lengths is enough as long as `types` holds no duplicates and nothing from outside
  // `rows`. The presses below keep to that: a type is appended only if it isn't there yet. With
  // six of the seven ticked, "All" is unticked, and pressing it ticks all seven.
  const isAll = types.length === exportTypes.length
  return (
    <>
      <CheckRow
        picture={<TypeDrawing type={GlobalConstants.TRACKING_TYPE_SELECT_ALL} size={pictureSize} />}
        text={t('stats_list_export.select_all_text')}
        label={t('accessibility_labels.checkbox_export_all')}
        isTicked={isAll}
        onPress={() => onChange(isAll ? [] : exportTypes)}
      />
      {rows.map(([type, title, name]) => (
        <CheckRow
          key={type}
          picture={<TypeDrawing type={type} size={pictureSize} />}
          text={capitalized(t(title))}
          label={t(`accessibility_labels.checkbox_export_${name}`)}
          isTicked={types.includes(type)}
          onPress={() =>
            onChange(
              types.includes(type) ? types.filter((other) => other !== type) : [...types, type],
            )
          }
        />
      ))}
    </>
  )
}
