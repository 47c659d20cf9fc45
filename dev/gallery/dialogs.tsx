import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'

import { Dialog, type DialogProps } from '#/components/dialog'
import { t } from '#/i18n'
import { Fonts } from '#/shell/theme'

import { type Group, type State } from './types'

const nothing = () => {}

function dialog(name: string, props: DialogProps): State {
  return {
    name,
    render: () => (
      <>
        <Text style={styles.behind}>{t('generic.care_giver_message').repeat(12)}</Text>
        <Dialog positiveOnPress={nothing} negativeOnPress={nothing} {...props} />
      </>
    ),
  }
}

function PasswordDialog() {
  const [password, setPassword] = useState('secret')
  return (
    <Dialog
      title={t('generic.invite_title')}
      placeholder={t('generic.caregiver_code')}
      textInput={password}
      onChangeText={setPassword}
      secureTextEntry
      textContentType="password"
      positive={t('generic.submit')}
      positiveOnPress={password ? nothing : undefined}
      negative={t('generic.cancel')}
    />
  )
}

const yes = t('generic.yes')
const no = t('generic.no')

export const dialogs: Group = {
  title: 'Dialogs',
  fullScreen: true,
  states: [
    dialog('Message', { title: t('generic.error_message'), positive: t('generic.ok') }),
    dialog('Question', {
      title: t('tracking.delete_tracking_message'),
      positive: yes,
      negative: no,
    }),
    dialog('Notice, three buttons', {
      isIcon: true,
      title: t('generic.care_giver_title'),
      message: t('generic.care_giver_message'),
      positive: t('generic.retry'),
      negative: t('generic.setting'),
      neutral: t('generic.cancel'),
    }),
    dialog('Offline', {
      isOffine: true,
      title: t('generic.no_internet'),
      positive: t('generic.retry'),
      positiveOnPress: undefined,
      negative: t('generic.cancel'),
    }),
    dialog('Opinion', {
      isAppIcon: true,
      isFeedback: true,
      buttonStyle: true,
      feedbackTitle: t('tracking.tracking_toaster_text'),
      positive: yes,
      negative: no,
    }),
    dialog('Badge', {
      isFancyIcon: true,
      buttonStyle: true,
      feedbackTitle: t('tracking.title'),
      message: t('tracking.tracking_toaster_text'),
      positive: t('generic.ok'),
    }),
    dialog('Invitation code', {
      title: t('generic.invite_code'),
      invite_code: 'K7PQ2M',
      message: t('generic.caregiver_code'),
      positive: t('generic.done'),
    }),
    dialog('News', {
      isHTML: true,
      notifStyle: true,
      title: t('tracking.freezer'),
      message:
        '<p>You can now move milk <b>between places</b>:</p><p><br/></p>' +
        '<ul><li><p>from the fridge to the freezer</p></li><li><p>from bag to bottle</p></li></ul>' +
        '<p>More on <a href="https://example.com/milk">our page</a>.</p>'.repeat(20),
      positive: t('generic.ok'),
    }),
    dialog('Account deletion', {
      title: t('generic.delete'),
      deleteAccountMessage: t('generic.care_giver_message'),
      usText: t('generic.no_internet'),
      usTextLink: t('generic.setting'),
      usLink: 'https://example.com/privacy',
      positive: yes,
      negative: no,
    }),
    { name: 'Password', render: () => <PasswordDialog /> },
  ],
}

const styles = StyleSheet.create({
  behind: { ...Fonts.style.regular_16, padding: 20, color: '#898d8d' },
})
