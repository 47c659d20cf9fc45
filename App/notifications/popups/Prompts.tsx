import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { t } from '#/i18n'
import { isOwnBaby } from '#/services/babies/ownBaby'
import { NavigationService } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'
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

type Prompt =
  | { kind: 'birthday'; baby: AddBaby }
  | { kind: ConfidenceKind; babyId: string }
  | { kind: 'content' }

/** No prompt interrupts the screen that one of them leads to. */
const answeringScreens = [
  'ContentPersonalizationScreen',
  'BreastfeedingConfidenceScreen',
  'BabyInfoScreen',
]

async function findDuePrompts(state: RootState): Promise<Prompt[]> {
  const babies = await getBabiesList()
  const route = NavigationService.routeInFront()
  if (route && answeringScreens.includes(route)) return []
  const due: Prompt[] = []
  // Its answer is the real birth date, which nobody else can enter.
  const baby = await checkBirthdayPopup(babies.filter((each) => isOwnBaby(state, each)))
  if (baby) due.push({ kind: 'birthday', baby })
  for (const kind of ['preBca', 'postBca'] as const) {
    const babyId = await checkBCAPopup(kind, babies)
    if (babyId) due.push({ kind, babyId })
  }
  if (await checkCPPopup()) due.push({ kind: 'content' })
  return due
}

const hasKindOf = (prompts: readonly Prompt[], { kind }: Prompt) =>
  prompts.some((other) => other.kind === kind)

/** A prompt keeps its place and its baby until it is answered, or that baby is no longer expected. */
function withDue(waiting: readonly Prompt[], due: readonly Prompt[]): Prompt[] {
  return [
    ...waiting.filter((prompt) => prompt.kind !== 'birthday' || hasKindOf(due, prompt)),
    ...due.filter((prompt) => !hasKindOf(waiting, prompt)),
  ]
}

/** Offers the two questionnaires, and asks whether an expected baby has arrived: one at a time. */
export function Prompts() {
  const { getState } = useStore<RootState>()
  const [[prompt], setWaiting] = useState<Prompt[]>([])

  useEffect(() => {
    const add = (due: Prompt[]) => setWaiting((waiting) => withDue(waiting, due))
    const check = () => findDuePrompts(getState()).then(add, console.warn)
    const interval = setInterval(check, checkPeriod)
    return () => clearInterval(interval)
  }, [getState])

  if (!prompt) return null

  /** The prompts that wait would cover the screen that opens. A later check brings them again. */
  const accept = (open: () => void) => () => {
    setWaiting([])
    open()
  }

  /** An answer hides its prompt even if it can't be stored; the next check then asks again. */
  const decline = (store: () => Promise<void>) => () => {
    setWaiting((waiting) => waiting.filter((other) => other !== prompt))
    store().catch(console.warn)
  }

  if (prompt.kind === 'content') {
    return (
      <NotificationPopup
        key={prompt.kind}
        title={t('tests.cp_notification_message')}
        message={t('tests.cp_notification_popup')}
        remindMessage={t('tests.cp_notification_remind')}
        onPressYes={accept(() => NavigationService.navigate('ContentPersonalizationScreen'))}
        onClose={decline(postponeCPPopup)}
      />
    )
  }
  if (prompt.kind === 'birthday') {
    const { baby } = prompt
    return (
      <NotificationPopup
        key={prompt.kind}
        title={t('my_baby.birth_confirmation_notification_title')}
        message={t('my_baby.birthday_popup_yes')}
        remindMessage={t('my_baby.birthday_popup_remind')}
        neverShow={t('my_baby.birthday_popup_never_show')}
        onPressYes={accept(() =>
          NavigationService.navigate('BabyInfoScreen', { selectedBabyData: baby }),
        )}
        onClose={decline(() => postponeBirthdayPopup(baby.babyId))}
        onNeverShow={decline(() => switchOffBirthdayPopup(baby.babyId))}
      />
    )
  }
  const { kind: bca, babyId } = prompt
  return (
    <NotificationPopup
      key={bca}
      title={t(
        bca === 'preBca' ? 'tests.bca_notification_message1' : 'tests.bca_notification_message2',
      )}
      message={t('tests.bca_notification_popup')}
      remindMessage={t('tests.bca_notification_remind')}
      onPressYes={accept(() =>
        NavigationService.navigate('BreastfeedingConfidenceScreen', { babyId, bca }),
      )}
      onClose={decline(() => postponeBCAPopup(bca, babyId))}
    />
  )
}
