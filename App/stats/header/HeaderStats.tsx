import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { TextButton } from '#/components/button'
import { FittedText } from '#/components/fittedText'
import { HeaderTitle } from '#/components/headers'
import { IconButton } from '#/components/IconButton'
import { BabyButton } from '#/components/trackingHeader/BabyButton'
import { t } from '#/i18n'
import { type IconName } from '#/Images/icons'

import { FilterModal, type FilterProps } from '../members/FilterModal'

interface Props extends Partial<FilterProps> {
  title?: string
  /** The header of a screen above a tab: only a way back and the title. */
  statsExport?: boolean
  onBackPress?: () => void

  /** Offers share, calendar and filter; otherwise the baby's picture. */
  isListViewSelected?: boolean
  onExportIconPress?: () => void
  showCalendarIcon?: boolean
  onCustomCalendarIconPress?: (isShown: true) => void
  /** Allows the filter, or the baby's picture. */
  showFilterIcon?: boolean
  fancyIconActive?: boolean
  onFancyIconPress?: () => void

  /** Entries are selected: a way out of the selection and a button that deletes them. */
  isSelectForDeletd?: boolean
  onBackClick?: () => void
  onClickRightIcon?: () => void

  /** A text button in place of share, calendar, filter and picture. */
  rightText?: string
  onClickRightText?: () => void
}

/** The header of the statistics and the album. It opens the filter and the choice of baby itself. */
export function HeaderStats(props: Props) {
  const { title = '', rightText = '', showCalendarIcon = true, showFilterIcon = true } = props
  const { isListViewSelected, isSelectForDeletd } = props
  const { text, secondaryText } = useAppearance()
  const [showFilterModal, setFilterShown] = useState(false)
  if (props.statsExport) {
    return <HeaderTitle title={title} onBackPress={() => props.onBackPress?.()} />
  }

  const button = (name: IconName, label: string, onPress?: () => void, color = secondaryText) => (
    <IconButton name={name} size={24} color={color} label={label} onPress={() => onPress?.()} />
  )
  return (
    <View style={styles.bar}>
      {isSelectForDeletd && (
        <IconButton
          name="back"
          label={t('accessibility_labels.back_label')}
          onPress={() => props.onBackClick?.()}
        />
      )}
      <View style={styles.title}>
        {title !== '' && (
          <FittedText role="heading" font="bold_22" numberOfLines={1}>
            {title}
          </FittedText>
        )}
      </View>
      {isSelectForDeletd
        ? button('trash', t('accessibility_labels.delete'), props.onClickRightIcon, text)
        : props.fancyIconActive &&
          button('award', t('accessibility_labels.badge_cards'), props.onFancyIconPress)}
      {isListViewSelected && !isSelectForDeletd && !rightText && (
        <>
          {button('share', t('accessibility_labels.share_label'), props.onExportIconPress)}
          {showCalendarIcon &&
            button('calendar', t('accessibility_labels.calendar_label'), () =>
              props.onCustomCalendarIconPress?.(true),
            )}
          {showFilterIcon && button('filter', t('caregivers.filters'), () => setFilterShown(true))}
        </>
      )}
      {rightText !== '' && (
        <TextButton title={rightText} color={text} onPress={() => props.onClickRightText?.()} />
      )}
      {!isListViewSelected && showFilterIcon && !rightText && <BabyButton />}
      {showFilterModal && (
        <FilterModal
          filteredMemberData={props.filteredMemberData ?? []}
          updateFilterData={(...chosen) => props.updateFilterData?.(...chosen)}
          cancelPress={setFilterShown}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 48, paddingHorizontal: 4 },
  title: { flex: 1, alignItems: 'flex-start', marginStart: 11 },
})
