/*
 * These entries show a toast on its own, a toast sent through the host, and the view for a lost
 * connection.
 */
import { useEffect } from 'react'

import { NoInternetConnectionView } from '#/components/dialog'
import { CustomToast, ToastHost, ToastMessage } from '#/components/toast'
import { t } from '#/i18n'

import { type Group } from './types'

const nothing = () => {}

function Message() {
  // The host is a child, so its effects run before this one and it is mounted when the message is
  // sent. `void` drops the result, since an effect may return only a cleanup function.
  useEffect(() => void ToastMessage(t('generic.minutes_error')), [])
  return <ToastHost />
}

export const toasts: Group = {
  title: 'Toasts, no internet',
  fullScreen: true,
  states: [
    { name: 'Toast', render: () => <CustomToast message={t('ble_offline_popup.title')} /> },
    { name: 'Message', render: () => <Message /> },
    {
      name: 'No internet',
      render: () => (
        <NoInternetConnectionView visible negativeOnPress={nothing} positiveOnPress={nothing} />
      ),
    },
  ],
}
