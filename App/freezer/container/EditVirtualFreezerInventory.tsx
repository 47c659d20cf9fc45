import { useVolumeUnit } from '#/components/measurement'
import { Screen } from '#/components/screen'
import { useAppRoute } from '#/shell/navigation'

import { StorageHeader } from '../StorageHeader'

import { CorrectContainer } from './CorrectContainer'
import { FeedFromContainer } from './FeedFromContainer'

/** One container: its amount is corrected, or the baby is fed from it. */
export function EditVirtualFreezerInventory() {
  const { data, isFrom, feed } = useAppRoute<'EditVirtualFreezerInventory'>().params
  const volume = useVolumeUnit()
  if (!volume) return <Screen header={<StorageHeader />} />
  return isFrom === 'bottleTracking' ? (
    <FeedFromContainer key={data.id} container={data} unit={volume.unit} {...feed} />
  ) : (
    <CorrectContainer key={data.id} container={data} {...volume} />
  )
}
