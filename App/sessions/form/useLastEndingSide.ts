import { useLoaded } from '#/components/useLoaded'
import { getLastTrackingData } from '#/shell/entries'
import { useAppSelector } from '#/state/hooks'

/** The side on which the selected baby's last entry of this type ended, or nothing. */
export function useLastEndingSide(trackingType: number): string | undefined {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const side = useLoaded(
    [babyId, trackingType],
    async () => babyId && getLastTrackingData(babyId, trackingType),
  )
  return side.lastValue || undefined
}
