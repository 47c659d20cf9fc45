/*
 * Turns the given rows into switches, with one postal address form where a consent calls for it.
 * Changes to mail and product tests go into the edits that the caller's `optIns` holds, and are
 * saved only when the screen is left; the newsletter hook sends its own change as soon as the user
 * has decided. So the two sides have separate locks, and a failed load of the opt-ins leaves the
 * newsletter switch usable.
 */
import { Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AddressForm } from '#/account'
import { AppText } from '#/components/AppText'
import { LoadingSpinner, TextButton } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { SwitchRow } from '#/components/selectors'
import { t } from '#/i18n'
import { isNewsLetter } from '#/shell/locale'
import { useAppSelector } from '#/state/hooks'

import { useNewsletter } from './useNewsletter'
import { type OptIns } from './useOptIns'

interface Props {
  rows: readonly { Key: string; item: string }[]
  optIns: OptIns
}

/** Newsletter, post and product tests. Only these wait for the server: the switches above don't. */
export function Subscriptions({ rows, optIns }: Props) {
  const { status, retry, form, change, onAddress, addressForm } = optIns
  const { isOptedInForMail: mail = false, isOptedInForTesting: beta = false } = form
  const mother = useAppSelector(({ user }) => user.userProfile?.mother)
  const markets = useAppSelector(({ remoteConfig }) => remoteConfig.markets)
  const newsletter = useNewsletter()
  // Until the record is loaded, `form` is built on the empty form, so both switches show off
  // whatever the server holds. The lock keeps the user from answering to that placeholder. Losing
  // the network after the load doesn't lock them, as the status then stays 'loaded'.
  const isLocked = status !== 'loaded'

  // One element for two places whose conditions exclude each other: under the mail switch if
  // `mail` is on, under the tester switch if only `beta` is. With both on it shows once, so
  // `addressForm` refers to a single form when leaving asks for a missing line.
  const address = (
    <View style={styles.address}>
      <AddressForm ref={addressForm} address={form.address} onChange={onAddress} />
    </View>
  )

  // Looked up by a row's `Key`, which must match exactly, spaces and capitals included. A key
  // without an entry renders nothing.
  const views: Partial<Record<string, (label: string) => ReactNode>> = {
    'Email newsletters': (label) =>
      isNewsLetter(markets, mother?.market ?? '') && (
        <SwitchRow
          label={label}
          accessibilityLabel={t('accessibility_labels.email_newsletters')}
          isOn={newsletter.isOn}
          isLocked={newsletter.isBusy}
          onChange={newsletter.change}
        />
      ),
    Mail: (label) => (
      <>
        <SwitchRow
          label={label}
          accessibilityLabel={t('accessibility_labels.mail')}
          isOn={mail}
          isLocked={isLocked}
          onChange={(isOptedInForMail) => change({ isOptedInForMail })}
        />
        {mail && address}
      </>
    ),
    'Beta Tester': (label) => (
      <>
        {mother?.country === 'US' && (
          <SwitchRow
            label={label}
            accessibilityLabel={t('accessibility_labels.beta_tester')}
            isOn={beta}
            isLocked={isLocked}
            onChange={(isOptedInForTesting) => change({ isOptedInForTesting })}
          />
        )}
        {beta && !mail && address}
      </>
    ),
  }

  // Only 'failed' gets a retry button, which clears the answer so that the request runs again.
  // 'offline' needs none: loading starts by itself once the network is back.
  return (
    <>
      {rows.map(({ Key, item }) => (
        <Fragment key={Key}>{views[Key]?.(item)}</Fragment>
      ))}
      {(status === 'offline' || status === 'failed') && (
        <AppText font="regular_14" color="secondaryText" style={styles.notice}>
          {t(status === 'offline' ? 'generic.no_internet' : 'generic.error_message')}
        </AppText>
      )}
      {status === 'failed' && <TextButton title={t('generic.retry')} onPress={retry} />}
      {(status === 'loading' || newsletter.isBusy) && <LoadingSpinner />}
      {newsletter.isConfirming && (
        <Dialog
          title={t('login.email_subscription_msg')}
          positive={t('login.ok')}
          positiveOnPress={newsletter.confirm}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  address: { gap: 10, paddingTop: 4, paddingBottom: 10 },
  notice: { paddingVertical: 8 },
})
