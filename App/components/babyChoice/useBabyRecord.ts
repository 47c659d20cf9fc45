import { useLoaded } from '#/components/useLoaded'
import { useAppSelector } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

/** The baby's record on this phone. Until it has been read, the store's copy of the selected baby serves. */
export function useBabyRecord(babyId: string | undefined): Partial<AddBaby> | undefined {
  const selected = useAppSelector(({ home }) => home.selected_baby)
  const babies = useLoaded(babyId, getBabiesList).value
  const stored = babies?.find((baby) => baby.babyId === babyId)
  return stored ?? (selected.babyId === babyId ? selected : undefined)
}
