import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { BabyPhoto, BabySelectionModal } from '#/components/babyChoice'
import { Touchable } from '#/components/Touchable'
import { useLoaded } from '#/components/useLoaded'
import { t } from '#/i18n'
import { useAppSelector } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

export interface BabyButtonProps {
  /** The user chose another baby, which is the app's selected one by then. */
  onBabyListPress?: (baby: AddBaby) => void
  /** True: the header is locked, but for the way back. */
  ableToOpen?: boolean
}

/** The selected baby's picture, from which another baby can be chosen. */
export function BabyButton({ onBabyListPress, ableToOpen: isLocked = false }: BabyButtonProps) {
  const [isOpen, setOpen] = useState(false)
  const imagePath = useSelectedPicture()
  return (
    <>
      <Touchable
        aria-label={t('accessibility_labels.baby_label')}
        disabled={isLocked}
        onPress={() => setOpen(true)}
        style={styles.button}
      >
        <BabyPhoto imagePath={imagePath} size={30} />
      </Touchable>
      {isOpen && (
        <BabySelectionModal
          onBabyListPress={onBabyListPress}
          cancelBabyPress={() => setOpen(false)}
        />
      )}
    </>
  )
}

/** From the baby's record on this phone: the store's copy may have come from elsewhere. */
function useSelectedPicture(): string | null | undefined {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const babies = useLoaded(babyId, getBabiesList).value
  return babies?.find((baby) => baby.babyId === babyId)?.imagePath
}

const styles = StyleSheet.create({
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})
