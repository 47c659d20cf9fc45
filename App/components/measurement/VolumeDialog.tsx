import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText, storeText } from '#/shell/storedValues'

const { VOLUME_NEVER_SHOW_AGAIN } = GlobalConstants

/** Whether to ask before an entry is saved without an amount. */
export const asksForVolume = async () => !(await getStoredText(VOLUME_NEVER_SHOW_AGAIN))

interface Props {
  visible: boolean
  onAddAmount: () => void
  onSaveWithout: () => void
}

export function VolumeDialog({ visible, onAddAmount, onSaveWithout }: Props) {
  const neverAgain = () => {
    // If it can't be stored, the question comes once more.
    void storeText(VOLUME_NEVER_SHOW_AGAIN, 'true')
    onSaveWithout()
  }
  return (
    <Dialog
      visible={visible}
      title={t('volume_popup.title')}
      message={t('volume_popup.message')}
      positive={t('volume_popup.add_amount')}
      positiveOnPress={onAddAmount}
      negative={t('volume_popup.save_without_amount')}
      negativeOnPress={onSaveWithout}
      neutral={t('volume_popup.never_show_again')}
      neutralPress={neverAgain}
    />
  )
}
