import { type EntryBaby } from '#/components/babyChoice'
import { useStored } from '#/components/useStored'
import { getLastTrackingData } from '#/shell/entries'

/** The side on which the baby's last entry of this type ended, or nothing. */
export function useLastEndingSide(trackingType: number, { babyId }: EntryBaby): string | undefined {
  const { value } = useStored(['Tracking'], [babyId, trackingType], async () =>
    babyId ? getLastTrackingData(babyId, trackingType) : '',
  )
  return value || undefined
}
