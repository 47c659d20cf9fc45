import { useState } from 'react'
import { StyleSheet } from 'react-native'

import {
  BabyPhoto,
  BabySelectionModal,
  type EntryBaby,
  EntryBabyModal,
  useBabyRecord,
} from '#/components/babyChoice'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { useAppSelector } from '#/state/hooks'

export interface BabyButtonProps {
  /** Whom the entry is about. Without it, the button shows the selected baby. It changes that either way. */
  baby?: EntryBaby
  /** True: the header is locked, but for the way back. */
  ableToOpen?: boolean
}

/** A baby's picture, from which another baby can be chosen. */
export function BabyButton({ baby, ableToOpen: isLocked }: BabyButtonProps) {
  const [isOpen, setOpen] = useState(false)
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  const record = useBabyRecord(baby ? baby.babyId : selected)
  const close = () => setOpen(false)
  return (
    <>
      <Touchable
        aria-label={t('accessibility_labels.baby_label')}
        // Phones say it after the label. In a browser a button has no value.
        accessibilityValue={{ text: record?.name ?? undefined }}
        disabled={isLocked}
        onPress={() => setOpen(true)}
        style={styles.button}
      >
        <BabyPhoto imagePath={record?.imagePath} size={30} />
      </Touchable>
      {isOpen &&
        (baby ? (
          <EntryBabyModal baby={baby} onClose={close} />
        ) : (
          <BabySelectionModal cancelBabyPress={close} />
        ))}
    </>
  )
}

const styles = StyleSheet.create({
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})
