import { useEffect } from 'react'

import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { ServerNotRespondView } from './ServerNotRespondView'

interface Props {
  isOffline: boolean
  onClose?: () => void
}

/**
 * Says that the server did not answer when the app started. A failure without a network tells nothing
 * about the server, so it is forgotten, and not shown when the network returns.
 */
export function StartFailureNotice({ isOffline, onClose }: Props) {
  const dispatch = useAppDispatch()
  const hasFailed = useAppSelector(({ app }) => app.isServerNotRespond)
  useEffect(() => {
    if (hasFailed && isOffline) dispatch(AppActions.serverNotRespondStatus(false))
  }, [dispatch, hasFailed, isOffline])
  return (
    <ServerNotRespondView
      visible={hasFailed && !isOffline}
      onPress={() => {
        dispatch(AppActions.serverNotRespondStatus(false))
        onClose?.()
      }}
    />
  )
}
