/*
 * Shows the filters for location, tray and container type, with a summary line beneath them. The
 * filter belongs to the caller: each choice goes out through `onChange` as a new object, and the
 * rows show it once it comes back as `filter`. Pressing the chosen location again takes the choice
 * back.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { TextButton } from '#/components/button'
import { containerOptions, LocationRow } from '#/components/milk'
import { ChoiceRow } from '#/components/selectors'
import { t } from '#/i18n'
import { notChosen } from '#/services/milk'

import { allTypes, type MilkFilter, noFilter } from './listRules'

interface Props {
  /** Without it there is no title row, and no "Clear filter". */
  title?: string
  filter: MilkFilter
  onChange: (filter: MilkFilter) => void
  /** Stands last, right above the list. */
  summary: string
}

/** The filters above the list of stored milk. */
export function VirtualFreezer({ title, filter, onChange, summary }: Props) {
  const [isClearFilter, setClearFilter] = useState(false)

  function chooseType(containerType: number) {
    onChange({ ...filter, containerType })
    // Going back to all types doesn't hide the button while a location is still chosen, since
    // there is something left to clear.
    setClearFilter(containerType !== allTypes || filter.location !== notChosen)
  }

  // Replaces the whole filter at once, location and type alike.
  function clear() {
    onChange(noFilter)
    setClearFilter(false)
  }

  return (
    <View style={styles.rows}>
      {title && (
        <View style={styles.titleRow}>
          <AppText role="heading" font="bold_16" style={styles.title}>
            {title}
          </AppText>
          {isClearFilter && (
            <TextButton title={t('virtual_freezer.clear_filter')} onPress={clear} />
          )}
        </View>
      )}
      <LocationRow
        chosen={filter.location}
        onChoose={(location) =>
          onChange({ ...filter, location: location === filter.location ? notChosen : location })
        }
        text={filter.tray}
        onType={(tray) => onChange({ ...filter, tray })}
      />
      <ChoiceRow
        options={[{ value: allTypes, label: t('bottle_tracking.all') }, ...containerOptions()]}
        chosen={filter.containerType}
        onChoose={chooseType}
      />
      <AppText font="bold_18" maxFontSizeMultiplier={1.3} aria-live="polite" style={styles.summary}>
        {summary}
      </AppText>
    </View>
  )
}

/**
 * The title row keeps a height of 48, with or without the button. Its margin of -8 against the gap
 * of 10 leaves 2 between it and the location row.
 */
const styles = StyleSheet.create({
  rows: { gap: 10 },
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    minHeight: 48,
    marginBottom: -8,
  },
  title: { flexGrow: 1, flexShrink: 1 },
  summary: { marginTop: 6 },
})
