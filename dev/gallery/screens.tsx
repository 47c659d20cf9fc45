/*
 * These entries show the screen frame with text roles, with a form, and with the loading, empty
 * and failed views inside it. The states are built from three helpers, so that a state differs
 * from its neighbours only in the props it hands over. Nothing here keeps state or reacts to a
 * press: handlers that are passed do nothing.
 */
import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { BottomButtonsView } from '#/components/button'
import { HeaderTitle } from '#/components/headers'
import { CustomTextInput } from '#/components/input'
import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'

import { type Group } from './types'

const nothing = () => {}
/**
 * Each name serves as the key, the colour and the visible text of its line, so the names have to
 * differ from each other. `as const` keeps them as literal types; as plain strings they would no
 * longer be checked against the colours that `AppText` accepts.
 */
const roles = ['text', 'secondaryText', 'accentText', 'danger', 'disabled'] as const

function Texts() {
  return (
    <Screen contentStyle={styles.content}>
      {roles.map((role) => (
        <AppText key={role} color={role} aria-disabled={role === 'disabled'}>
          {role}
        </AppText>
      ))}
      <AppText font="bold_22" align="center">
        {t('generic.alert_title')}
      </AppText>
      <AppText color="secondaryText" align="end">
        {t('startup.startup_policy')}
        <AppText font="bold_16">{t('signup.privacyPolicy')}</AppText>
      </AppText>
    </Screen>
  )
}

/**
 * Serves two states: without `isBusy` the screen gets undefined, with it the same form is shown
 * busy, so the two can be compared. The weight is a fixed "3.5" with no change handler, and the
 * note has a placeholder only.
 */
function Form({ isBusy }: { isBusy?: boolean }) {
  return (
    <Screen
      isBusy={isBusy}
      contentStyle={styles.content}
      header={<HeaderTitle title={t('tracking.weight')} onBackPress={nothing} />}
      footer={<BottomButtonsView hideView positiveButtonTitle={t('generic.save')} />}
    >
      <CustomTextInput aria-label={t('tracking.weight')} keyboardType="decimal-pad" value="3.5" />
      <CustomTextInput placeholder={t('nappy_tracking.add_note')} />
    </Screen>
  )
}

/**
 * A plain function that returns elements, not a component. Its parameter type is taken from
 * `StateView` itself, so a change to the props of that view shows up as a type error in the states
 * below.
 */
const onScreen = (state: Parameters<typeof StateView>[0]) => (
  <Screen>
    <StateView {...state} />
  </Screen>
)

export const screens: Group = {
  title: 'Screen, texts, loading, empty, failed',
  fullScreen: true,
  states: [
    { name: 'Texts', render: () => <Texts /> },
    { name: 'Form', render: () => <Form /> },
    { name: 'Busy', render: () => <Form isBusy /> },
    { name: 'Loading', render: () => onScreen({ state: 'loading' }) },
    {
      name: 'Empty',
      // The text is looked up when the state renders, not when the module loads.
      render: () => onScreen({ state: 'empty', message: t('stats_list_export.no_data_title') }),
    },
    { name: 'Failed', render: () => onScreen({ state: 'failed', onRetry: nothing }) },
  ],
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 20 } })
