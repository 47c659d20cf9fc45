/*
 * Lets the user rate a session as good or difficult, and opens a dialog offering articles after a
 * difficult one. The rating itself belongs to the caller; only the dialog's visibility is kept
 * here. Its three buttons lead to the articles, close it, or close it and store that it shall not
 * come again.
 */
import { useState } from 'react'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { FaceDrawing } from '#/Images/faces'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { getStoredText, setAsyncStorageItem } from '#/shell/storedValues'

import { TitledChoice } from './TitledChoice'

interface Props {
  isBad: boolean
  onChange: (isBad: boolean) => void
  isLocked: boolean
}

/**
 * The value answers "was it bad?", so that it can be compared with `isBad`: 'good' gives false,
 * 'bad' gives true.
 */
const optionOf = (mood: 'good' | 'bad') => ({
  value: mood === 'bad',
  label: t(`breastfeeding_pump.${mood}`),
  icon: (color: string) => <FaceDrawing mood={mood} size={20} color={color} />,
})

/** How the session went. After a difficult one, articles that may help are offered. */
export function ExperienceChoice({ isBad, onChange, isLocked }: Props) {
  const [isOffering, setOffering] = useState(false)

  const addExperience = async (isDifficult: boolean) => {
    // Reported before storage is read, so the choice doesn't wait for it.
    onChange(isDifficult)
    // Any stored text that isn't empty keeps the dialog away.
    if (isDifficult && !(await getStoredText(GlobalConstants.NEVER_SHOW_BAD_ARTICLES))) {
      setOffering(true)
    }
  }

  return (
    <>
      <TitledChoice
        title={t('breastfeeding_pump.experience')}
        options={[optionOf('good'), optionOf('bad')]}
        chosen={isBad}
        onChoose={(isDifficult) => void addExperience(isDifficult)}
        isLocked={isLocked}
      />
      <Dialog
        visible={isOffering}
        title={t('tracking.bad_session_popup_tite')}
        positive={t('tracking.bad_session_popup_option1')}
        positiveOnPress={() => {
          setOffering(false)
          NavigationService.navigate('BadSessionArticles')
        }}
        negative={t('tracking.bad_session_popup_option2')}
        negativeOnPress={() => setOffering(false)}
        neutral={t('tracking.bad_session_popup_option3')}
        neutralPress={() => {
          setOffering(false)
          void setAsyncStorageItem(GlobalConstants.NEVER_SHOW_BAD_ARTICLES, true)
        }}
      />
    </>
  )
}
