/*
 * Joins the parts of a feed into one entry. The durations live in the timer state and are changed
 * by `SideTimers`, while note, experience and picture come from `useSessionDetails`. `savePressed`
 * brings them together, and it is the one way to save: the Save button, the requests that open the
 * screen and the automatic save all go through it.
 */
import { useState } from 'react'

import { SiriBabySelectionModal } from '#/components/babyChoice'
import { NoteField, useSaveByItself } from '#/components/entry'
import { breastsInRow } from '#/components/entryFields/EndingSideChoice'
import { ExperienceChoice } from '#/components/entryFields/ExperienceChoice'
import { TitledChoice } from '#/components/entryFields/TitledChoice'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { breastfeedingValues } from '#/services/entries/entryValues'
import { GlobalConstants } from '#/shell/constants'
import { endingSides } from '#/shell/entryCodes'
import { useAppRoute } from '#/shell/navigation'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { TimerActions } from '#/state/timer'

import { useLastEndingSide } from '../form/useLastEndingSide'
import { SessionScreen } from '../stopwatch/SessionScreen'
import { useSession } from '../stopwatch/useSession'
import { useSessionDetails } from '../stopwatch/useSessionDetails'

import { SideTimers } from './SideTimers'
import { useRequests } from './useRequests'

/** Times a feed on either breast or on both, and records it. */
export function BreastFeedingScreen() {
  const { params } = useAppRoute<'BreastFeedingScreen'>()
  const dispatch = useAppDispatch()
  // For `pauseBreasefeeding` its presence is enough, even with the value false; `callTrackingApi`
  // has to be true.
  const isByVoice = params?.pauseBreasefeeding !== undefined || params?.callTrackingApi === true
  const { note, setNote, isBadSession, setBadSession, picture, choosePicture, clear } =
    useSessionDetails('breastfeeding')
  // Ending the session also clears the details, so a screen that stays open doesn't carry the note
  // or picture into the next feed.
  const session = useSession('breastfeeding', {
    trackingMode: isByVoice ? 'voice' : 'manual',
    onEnd: clear,
  })
  // A side in the timer state wins; the route's parameter only decides as long as there is none,
  // and without either it is the right.
  const endingSide =
    useAppSelector(({ timer }) => timer.bfEndingSide) ?? (params?.isLeftPress ? 'left' : 'right')
  const lastEndingSide = useLastEndingSide(
    GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
    session.baby,
  )
  // Only an explicit false asks for the baby; a route without the parameter doesn't.
  const [isChoosingBaby, setChoosingBaby] = useState(params?.isSiriNameReturned === false)
  const isLocked = session.isSaving

  const savePressed = () =>
    void session.save(({ bfLeftDuration: left, bfRightDuration: right }) => {
      // The callback returns undefined here, so `save` gets no values and the user only sees the
      // message.
      if (left + right === 0) return void systemAlert.show({ message: t('calendar.timer_alert') })
      const feed = { left, right, lastBreast: endingSides[endingSide], isBadSession }
      return { ...breastfeedingValues(feed), remark: note.trim(), picture }
    })
  useRequests(params, savePressed)
  // Waits while the baby is still being chosen, so that the feed isn't saved before that choice is
  // closed.
  useSaveByItself(params?.callTrackingApi === true && !isChoosingBaby, savePressed)

  // `session.edition` is the key of the picture field, so a new edition mounts the field afresh
  // and drops any state it kept inside.
  return (
    <SessionScreen
      name="breastfeeding_tracking_screen"
      title={t('tracking.breastfeed')}
      lastTrackingData={lastEndingSide}
      session={session}
      onSave={savePressed}
    >
      <SideTimers isLocked={isLocked} />
      <TitledChoice
        title={t('breastfeeding_pump.ending_side')}
        options={breastsInRow.map((value) => ({
          value,
          label: t(`breastfeeding_pump.${value}`),
        }))}
        chosen={endingSide}
        onChoose={(side) => dispatch(TimerActions.setEndingSide(side))}
        isLocked={isLocked}
      />
      <ExperienceChoice isBad={isBadSession} onChange={setBadSession} isLocked={isLocked} />
      <NoteField note={note} onChange={setNote} isLocked={isLocked} />
      <TrackingPicture
        key={session.edition}
        picture={picture.id}
        onPicChange={choosePicture}
        isEditable={!isLocked}
      />
      {isChoosingBaby && (
        <SiriBabySelectionModal baby={session.baby} onClose={() => setChoosingBaby(false)} />
      )}
    </SessionScreen>
  )
}
