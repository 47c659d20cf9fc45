import { useStored } from '#/components/useStored'
import { getLastTrackingData } from '#/shell/entries'
import { useAppSelector } from '#/state/hooks'

/** The side on which the selected baby's last entry of this type ended, or nothing. */
export function useLastEndingSide(trackingType: number): string | undefined {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const { value } = useStored(['Tracking'], [babyId, trackingType], async () =>
    babyId ? getLastTrackingData(babyId, trackingType) : '',
  )
  return value || undefined
}
