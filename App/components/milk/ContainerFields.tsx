/*
 * Edits a container's label through two rows, one for its type and number, one for its location
 * and tray. The label stays with the caller: each change hands back a full copy with one property
 * replaced, and the rows show it once it returns as `label`.
 */
import { StyleSheet, View } from 'react-native'

import { t } from '#/i18n'
import { type ContainerLabel, readLabelField } from '#/services/milk'

import { ContainerRow, LocationRow } from './LabelRows'

interface Props {
  label: ContainerLabel
  /** `problem` tells the user why a field was emptied. */
  onChange: (label: ContainerLabel, problem?: string) => void
  isLocked?: boolean
}

/** What a new container is and where it goes. */
export function ContainerFields({ label, onChange, isLocked }: Props) {
  const fieldOf = (field: 'number' | 'tray') => ({
    text: label[field],
    // Uses the same reading as `onType`, so the field shows the text that the label will hold.
    showAs: (typed: string) => readLabelField(field, typed).text,
    onType(typed: string) {
      const { text, problem } = readLabelField(field, typed)
      // Without a problem, the second argument is `undefined` and there is nothing to tell the
      // user.
      onChange({ ...label, [field]: text }, problem && t(problem))
    },
  })
  return (
    <View style={styles.rows}>
      <ContainerRow
        {...fieldOf('number')}
        chosen={label.containerType}
        onChoose={(containerType) => onChange({ ...label, containerType })}
        isLocked={isLocked}
      />
      <LocationRow
        {...fieldOf('tray')}
        chosen={label.location}
        onChoose={(location) => onChange({ ...label, location })}
        isLocked={isLocked}
      />
    </View>
  )
}

const styles = StyleSheet.create({ rows: { gap: 10 } })
