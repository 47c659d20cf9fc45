import { useEffect, useState } from 'react'

import { t } from '#/i18n'
import { NavigationService } from '#/shell/navigation'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

import { NotificationPopup } from './NotificationPopup'
import {
  checkBCAPopup,
  checkBirthdayPopup,
  checkCPPopup,
  type ConfidenceKind,
  postponeBCAPopup,
  postponeBirthdayPopup,
  postponeCPPopup,
  switchOffBirthdayPopup,
} from './promptChecks'

const checkPeriod = 60_000

interface Shown {
  content?: boolean
  /** The ids of the babies that the confidence prompts are about. */
  preBca?: string
  postBca?: string
  expectedBaby?: AddBaby
}

async function findDuePrompts(): Promise<Shown> {
  const babies = await getBabiesList()
  // No prompt interrupts the screen that it leads to.
  const route = NavigationService.getNavigator()?.getCurrentRoute()?.name
  const isAnswering =
    route === 'ContentPersonalizationScreen' || route === 'BreastfeedingConfidenceScreen'
  return {
    ...(!isAnswering && {
      content: await checkCPPopup(),
      preBca: await checkBCAPopup('preBca', babies),
      postBca: await checkBCAPopup('postBca', babies),
    }),
    expectedBaby: route === 'BabyInfoScreen' ? undefined : await checkBirthdayPopup(babies),
  }
}

/** Offers the two questionnaires, and asks whether an expected baby has arrived. */
export function Prompts() {
  const [shown, setShown] = useState<Shown>({})

  useEffect(() => {
    // A prompt that shows stays about the same baby until it is answered.
    const add = (due: Shown) =>
      setShown((before) => ({
        content: before.content || due.content,
        preBca: before.preBca ?? due.preBca,
        postBca: before.postBca ?? due.postBca,
        expectedBaby: due.expectedBaby && (before.expectedBaby ?? due.expectedBaby),
      }))
    const interval = setInterval(() => findDuePrompts().then(add, console.warn), checkPeriod)
    return () => clearInterval(interval)
  }, [])

  /** An answer hides its prompt even if it can't be stored; the next check then asks again. */
  const answer = (prompt: keyof Shown, action: () => void | Promise<void>) => () => {
    setShown((before) => ({ ...before, [prompt]: undefined }))
    action()?.catch(console.warn)
  }

  const confidencePopup = (bca: ConfidenceKind, title: string, babyId: string) => (
    <NotificationPopup
      title={title}
      message={t('tests.bca_notification_popup')}
      remindMessage={t('tests.bca_notification_remind')}
      onPressYes={answer(bca, () =>
        NavigationService.navigate('BreastfeedingConfidenceScreen', { babyId, bca }),
      )}
      onClose={answer(bca, () => postponeBCAPopup(bca, babyId))}
    />
  )

  const { content, preBca, postBca, expectedBaby } = shown
  return (
    <>
      {content && (
        <NotificationPopup
          title={t('tests.cp_notification_message')}
          message={t('tests.cp_notification_popup')}
          remindMessage={t('tests.cp_notification_remind')}
          onPressYes={answer('content', () =>
            NavigationService.navigate('ContentPersonalizationScreen'),
          )}
          onClose={answer('content', postponeCPPopup)}
        />
      )}
      {preBca && confidencePopup('preBca', t('tests.bca_notification_message1'), preBca)}
      {postBca && confidencePopup('postBca', t('tests.bca_notification_message2'), postBca)}
      {expectedBaby && (
        <NotificationPopup
          title={t('my_baby.birth_confirmation_notification_title')}
          message={t('my_baby.birthday_popup_yes')}
          remindMessage={t('my_baby.birthday_popup_remind')}
          neverShow={t('my_baby.birthday_popup_never_show')}
          onPressYes={answer('expectedBaby', () =>
            NavigationService.navigate('BabyInfoScreen', { selectedBabyData: expectedBaby }),
          )}
          onClose={answer('expectedBaby', () => postponeBirthdayPopup(expectedBaby.babyId))}
          onNeverShow={answer('expectedBaby', () => switchOffBirthdayPopup(expectedBaby.babyId))}
        />
      )}
    </>
  )
}
