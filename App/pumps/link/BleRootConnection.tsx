import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { BleDManager } from '#/shell/bluetooth'
import { type RootState } from '#/state/rootState'

import { type Notices } from './context'
import { LinkOverlays } from './LinkOverlays'
import { startPumpLink } from './pumpLink'

/** Milliseconds before the link begins. Nothing of it is loaded until then. */
const startDelay = 1000

/** Keeps the link to the user's pump from a sign-in to the sign-out, and draws what it has to say. */
export function BleRootConnection() {
  const store = useStore<RootState>()
  const [notices, setNotices] = useState<Notices>()
  const [show] = useState(
    () => (change: Notices) => setNotices((shown) => ({ ...shown, ...change })),
  )

  useEffect(() => {
    let link: ReturnType<typeof startPumpLink> | undefined
    const timer = setTimeout(() => {
      link = startPumpLink(store, BleDManager.getBleManagerInstance(), show)
    }, startDelay)
    return () => {
      clearTimeout(timer)
      link?.stop()
    }
  }, [store, show])

  return notices && <LinkOverlays notices={notices} show={show} />
}
