import { StyleSheet, Text, View } from 'react-native'

import { BottomButtonsView, Button, LoadingSpinner } from '#/components/button'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

import { type Group } from './types'

const save = t('generic.save').toUpperCase()
const cancel = t('generic.cancel').toUpperCase()

export const buttons: Group = {
  title: 'Buttons and spinner',
  states: [
    { name: 'Plain', render: () => <Button title={t('generic.confirm')} style={styles.high} /> },
    {
      name: 'Disabled',
      render: () => <Button disabled title={t('generic.confirm')} style={styles.high} />,
    },
    {
      name: 'With a look of its own',
      render: () => (
        <Button title={t('generic.done')} style={styles.pill} textStyle={styles.pillTitle} />
      ),
    },
    {
      name: 'Loading, over a card',
      render: () => (
        <View style={styles.card}>
          <Text style={styles.text}>{t('generic.no_internet')}</Text>
          <LoadingSpinner />
        </View>
      ),
    },
    {
      name: 'Bottom bar',
      render: () => <BottomButtonsView positiveButtonTitle={save} negativeButtonTitle={cancel} />,
    },
    {
      name: 'Bottom bar, nothing to save yet',
      render: () => (
        <BottomButtonsView disable positiveButtonTitle={save} negativeButtonTitle={cancel} />
      ),
    },
    {
      name: 'Bottom bar, save alone',
      render: () => <BottomButtonsView hideView positiveButtonTitle={save} />,
    },
    {
      name: "Bottom bar, a caregiver's old entry",
      render: () => <BottomButtonsView showText isOwnTracking />,
    },
    { name: "Bottom bar, another's entry", render: () => <BottomButtonsView showText /> },
  ],
}

const styles = StyleSheet.create({
  high: { minHeight: 48 },
  pill: {
    alignSelf: 'center',
    width: 200,
    minHeight: 48,
    borderRadius: 24,
    backgroundColor: Colors.rgb_d1d1d2,
  },
  pillTitle: { ...Fonts.style.bold_14 },
  card: {
    marginHorizontal: 20,
    padding: 24,
    borderRadius: 12,
    backgroundColor: Colors.rgb_f5f5f5,
  },
  text: { ...Fonts.style.regular_14, textAlign: 'center', color: Colors.rgb_b9b9b9 },
})
