/*
 * Offers the change of password, the log-out and the deletion of the account, each behind a
 * dialog. A press on the screen just records which dialog is to show. The dialog's own buttons
 * then close it and, for the log-out and the deletion, hand the work to `run`, so the caller
 * decides what is blocked meanwhile. A deletion that reports no success ends in a further dialog,
 * which this component opens itself.
 */
import { useState } from 'react'

import { deleteAccount, logOut } from '#/account'
import { Dialog, type DialogProps } from '#/components/dialog'
import { MenuRow } from '#/components/MenuRow'
import { useLoaded } from '#/components/useLoaded'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { countryCode, languageCode } from '#/shell/locale'
import { getStoredText } from '#/shell/storedValues'
import { type RootStore } from '#/state/rootState'

import { Actions, DeleteButton, MainButton } from '../form'

import { privacyTexts } from './profileRules'

type Shown = 'password' | 'logOut' | 'deletion' | 'failure'

interface Props {
  store: RootStore
  market: string | null | undefined
  /** Runs the log-out or the deletion while the screen waits. */
  run: (work: () => Promise<unknown>) => void
}

/** The password's row, log-out and the deletion of the account, with their dialogs. */
export function AccountActions({ store, market, run }: Props) {
  const [shown, setShown] = useState<Shown>()
  const hasPassword = useHasPassword()
  const close = () => setShown(undefined)
  // Returns a handler and starts nothing itself, since the dialogs are built anew on each render.
  // The dialog is closed before the work begins, so it cannot be confirmed twice.
  const closeAndRun = (work: () => Promise<unknown>) => () => {
    close()
    run(work)
  }
  // The market is looked at first and the region just as a fallback: LCAN_B2C in the region US
  // gives "canada" with "can_link", while INT_B2C in NO gives "other" with "norway_link".
  const privacy = privacyTexts(market, countryCode())
  const ok = { positive: t('mom_information.ok'), positiveOnPress: close }

  // Keyed by `Shown`, so a new member of that union does not compile until it has a dialog here.
  const dialogs: Record<Shown, DialogProps> = {
    password: {
      title: t('mom_information.change_password_title'),
      message: t('mom_information.change_password_popup_message'),
      ...ok,
    },
    logOut: {
      title: t('mom_information.log_out_popup_title'),
      positive: t('mom_information.ok'),
      positiveOnPress: closeAndRun(() => logOut(store)),
      negative: t('new_pregnancy_popup.cancel'),
      negativeOnPress: close,
    },
    deletion: {
      buttonStyle: true,
      title: t('mom_information.deletion_title'),
      deleteAccountMessage: t('mom_information.deletion_message'),
      usText: t(`mom_information.${privacy.text}`),
      usTextLink: t('mom_information.us_link_text'),
      usLink: t(`mom_information.${privacy.link}`),
      language: languageCode() === 'da' ? 'Danish' : undefined,
      negative: t('mom_information.cancel'),
      negativeOnPress: close,
      positive: t('mom_information.delete_account'),
      positiveOnPress: closeAndRun(async () => {
        // The deletion's dialog is closed by now, so this opens the next one. A rejected promise
        // does not get here: it passes on to `run`.
        if (!(await deleteAccount(store))) setShown('failure')
      }),
    },
    failure: { title: t('generic.alert_title'), message: t('generic.error_message'), ...ok },
  }

  return (
    <>
      {hasPassword && (
        <MenuRow
          title={t('mom_information.change_password_title')}
          onPress={() => setShown('password')}
        />
      )}
      <Actions>
        <MainButton title={t('mom_information.log_out')} onPress={() => setShown('logOut')} />
        <DeleteButton
          title={t('mom_information.delete_account').toUpperCase()}
          onPress={() => setShown('deletion')}
        />
      </Actions>
      {shown && <Dialog {...dialogs[shown]} />}
    </>
  )
}

/** An account that signs in through another service has no password here. */
function useHasPassword(): boolean {
  // Anything but the exact text 'local', a missing value included, hides the password's row.
  const key = GlobalConstants.REFRESH_PASSWORD
  return useLoaded(key, () => getStoredText(key)).value === 'local'
}
