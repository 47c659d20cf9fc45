/*
 * These entries show the wheels in a spinner that opens over the screen and directly within a
 * page. In both, the chosen values live here and go back into the wheels after each change. The
 * spinner also reports how it was closed, which becomes the text behind it.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { CustomSpinner, WheelPicker } from '#/components/wheel'
import { t } from '#/i18n'
import { getArrayFromHMS } from '#/shell/dates'
import { Fonts } from '#/shell/theme'

import { type Group } from './types'

/**
 * Only the first two of the columns are kept, so the inline wheels have no third one, although
 * their values still carry `sec`.
 */
const clock = getArrayFromHMS({ hours: 0 }, 23, 59).slice(0, 2)

function Duration() {
  // The columns are computed from these values on each render, so what one wheel offers can depend
  // on what the others show.
  const [values, setValues] = useState({ hours: 0, mins: 50, sec: 0 })
  const [result, setResult] = useState('')
  const [isOpen, setOpen] = useState(true)
  return (
    <>
      <Text style={styles.result} onPress={() => setOpen(true)}>
        {result || '...'}
      </Text>
      <CustomSpinner
        showSpinner={isOpen}
        title={`${t('tracking.pumping')} ${t('breastfeeding_pump.duration')}`}
        pickerArray={getArrayFromHMS(values)}
        initialTimer={values}
        onSelect={setValues}
        closeSpinner={(action, chosen) => {
          // A confirmed choice is joined in the order of its keys and without padding: hours 1,
          // mins 5, sec 0 gives "1 : 5 : 0". Any other way of closing shows the name of the action
          // instead.
          setResult(action === 'confirm' ? Object.values(chosen).join(' : ') : action)
          setOpen(false)
        }}
      />
    </>
  )
}

function Countdown() {
  const [values, setValues] = useState({ hours: 7, mins: 5, sec: 0 })
  return (
    <View style={styles.inline}>
      <WheelPicker columns={clock} values={values} onChange={setValues} />
    </View>
  )
}

export const wheels: Group = {
  title: 'Wheels',
  fullScreen: true,
  states: [
    { name: 'Duration, an hour and 39 minutes at most', render: () => <Duration /> },
    { name: 'Within a screen', render: () => <Countdown /> },
  ],
}

const styles = StyleSheet.create({
  result: { ...Fonts.style.bold_25, padding: 40, textAlign: 'center', color: '#898d8d' },
  inline: { padding: 24 },
})
