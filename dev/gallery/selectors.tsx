/*
 * These entries show the option row, the option grid, the two-way switch, the timer and the page
 * indicator with fixed data. Choices are not kept here: `onChange` does nothing, so whatever
 * changes after a press comes from the component's own state. The labels and the switch colours
 * are worked out once, when the module loads, and are shared by the states.
 */
import { StyleSheet, View } from 'react-native'

import { appearanceOf } from '#/components/appearance'
import { LogoDrawing } from '#/components/AppIcon'
import { SliderIndicator } from '#/components/pageIndicator'
import {
  CustomOptionGridSelector,
  CustomOptionSelector,
  SwitchButton,
} from '#/components/selectors'
import { CustomTimerOnly } from '#/components/timer'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

import { address } from './address'
import { type Group } from './types'

const nothing = () => {}

/**
 * Looked up while the module loads, so the language has to be settled before this module is
 * imported. A later change of language would not reach these two words.
 */
const left = t('breastfeeding_pump.left')
const right = t('breastfeeding_pump.right')

/**
 * Stands in the option data as `Icon`. `fill` is typed as unknown, so `String` turns it into the
 * text that is passed as a colour; without a fill that would be the word "undefined", so whoever
 * draws it has to pass one.
 */
function Drop({ width = 20, fill }: { width?: number; fill?: unknown }) {
  return <LogoDrawing size={width} color={String(fill)} />
}

/**
 * The colours for both switches. `fontColor` follows the theme in the gallery's address, read once
 * at load, while the other colours are the same in every theme.
 */
const look = {
  switchBorderColor: Colors.transparent,
  switchBackgroundColor: Colors.rgb_898d8d33,
  btnBorderColor: Colors.transparent,
  btnBackgroundColor: Colors.white,
  activeFontColor: Colors.rgb_000000,
  fontColor: appearanceOf(address.theme).secondaryText,
}

export const selectors: Group = {
  title: 'Selectors, timer, page indicator',
  states: [
    {
      name: 'Row with amounts',
      // Index 1 counts from zero, so the row starts with the left side and its 50 ml, not with the
      // total. The amounts are ready-made text, which lets ml and oz stand in one row.
      render: () => (
        <View style={styles.options}>
          <CustomOptionSelector
            data={[
              { label: t('tracking.title'), label2: '120 ml', value: 'total' },
              { label: left, label2: '50 ml', value: 'left' },
              { label: right, label2: '2.5 oz', value: 'right' },
            ]}
            defaultSelectedIndex={1}
            onChange={nothing}
            buttonContainerStyle={styles.option}
          />
        </View>
      ),
    },
    {
      name: 'Row with drawings, nothing chosen',
      // No `defaultSelectedIndex` is passed, which is what sets this row apart from the one above.
      // The label doubles as the value, so the two words must differ. White is the fill for an
      // active drawing, grey for an inactive one.
      render: () => (
        <View style={styles.options}>
          <CustomOptionSelector
            data={[left, right].map((label) => ({
              label,
              value: label,
              Icon: Drop,
              iconWidth: 20,
              activeIconFill: Colors.white,
              InActiveIconFill: Colors.rgb_898d8d,
            }))}
            onChange={nothing}
            buttonContainerStyle={styles.option}
          />
        </View>
      ),
    },
    {
      name: 'Grid',
      // Value and index are the same number here, so index 2 is the cell labelled "2". Six cells
      // are enough to show how the grid breaks into rows.
      render: () => (
        <View style={styles.options}>
          <CustomOptionGridSelector
            data={[0, 1, 2, 3, 4, 5].map((value) => ({ label: String(value), value }))}
            defaultSelectedIndex={2}
            onChange={nothing}
            buttonContainerStyle={styles.cell}
          />
        </View>
      ),
    },
    {
      name: 'Switch',
      // The first switch leaves its starting side and width to the component's defaults; the
      // second sets both, with side 2 active and a width of 180.
      render: () => (
        <View style={styles.row}>
          <SwitchButton {...look} text1={t('calendar.is_am')} text2={t('calendar.is_pm')} />
          <SwitchButton {...look} text1={left} text2={right} activeSwitch={2} switchWidth={180} />
        </View>
      ),
    },
    {
      name: 'Timer',
      render: () => <CustomTimerOnly _timer={3725} />,
    },
    {
      name: 'Page indicator',
      render: () => (
        <SliderIndicator
          itemCount={4}
          currentIndex={1}
          indicatorActiveColor={Colors.rgb_ffcd00}
          indicatorInActiveColor={Colors.rgb_bdc3c7}
          indicatorActiveWidth={24}
        />
      ),
    },
  ],
}

const styles = StyleSheet.create({
  options: { marginStart: 10, marginEnd: 20 },
  option: { flex: 1, minHeight: 56 },
  cell: { height: 48, marginBottom: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 20, marginHorizontal: 20 },
})
