/*
 * Opens one container from the route and picks its form by `isFrom`: feeding for 'bottleTracking',
 * correcting for anything else. Both forms get the phone's current row, not the one the route
 * carried.
 */
import { useVolumeUnit } from '#/components/measurement'
import { Screen } from '#/components/screen'
import { useAppRoute } from '#/shell/navigation'
import { type Routes } from '#/shell/navigation/routes'

import { StorageHeader } from '../StorageHeader'

import { CorrectContainer } from './CorrectContainer'
import { FeedFromContainer } from './FeedFromContainer'
import { useCurrentContainer } from './useCurrentContainer'

/** One container: its amount is corrected, or the baby is fed from it. */
export function EditVirtualFreezerInventory() {
  const { params } = useAppRoute<'EditVirtualFreezerInventory'>()
  // The key gives another container a fresh component, so that no row or typed amount is carried
  // over.
  return <OpenedContainer key={params.data.id} {...params} />
}

function OpenedContainer({ data, isFrom, feed }: Routes['EditVirtualFreezerInventory']) {
  const volume = useVolumeUnit()
  const { container } = useCurrentContainer(data)
  // Until the unit is known, no amount can be shown.
  if (!volume) return <Screen header={<StorageHeader />} />
  return isFrom === 'bottleTracking' ? (
    <FeedFromContainer container={container} unit={volume.unit} {...feed} />
  ) : (
    <CorrectContainer container={container} {...volume} />
  )
}
