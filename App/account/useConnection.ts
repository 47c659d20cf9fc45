import { network } from '#/platform/network'
import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

/** Whether the phone is online. `lookAgain` asks the phone itself, for a user who knows better. */
export function useConnection() {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  return {
    isOnline,
    async lookAgain() {
      if (await network.isConnected()) dispatch(AppActions.checkInternetConnection(true))
    },
  }
}
