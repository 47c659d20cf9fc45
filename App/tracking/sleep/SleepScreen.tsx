import { AppText } from '#/components/AppText'
import { NoteField, useSaveByItself } from '#/components/entry'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { sleepValues } from '#/services/entries/entryValues'
import {
  SessionScreen,
  StopwatchControl,
  useOutsideCommands,
  useSession,
  useSessionDetails,
} from '#/sessions'
import { useAppRoute } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

/** Times a sleep, or takes its duration by hand. */
export function SleepScreen() {
  const { params } = useAppRoute<'SleepScreen'>()
  const isByVoice = params?.isSiriNameReturned === true
  const isSpokenStop = isByVoice && params?.callTrackingApi === true
  const isTimed = useAppSelector(({ timer }) => timer.sessions.sleep !== null)
  const { note, setNote, picture, choosePicture, clear } = useSessionDetails('sleep')
  const session = useSession('sleep', {
    trackingMode: isByVoice ? 'voice' : 'manual',
    onEnd: clear,
  })

  const save = () =>
    void session.save(({ sleepDuration }) => ({
      ...sleepValues(sleepDuration),
      remark: note.trim(),
      picture,
    }))
  // An earlier stop may have saved the sleep while this one waited.
  const saveStopped = () => isTimed && save()
  useOutsideCommands('sleep', { onStop: saveStopped, isSpokenStop })
  useSaveByItself(isSpokenStop, saveStopped)

  return (
    <SessionScreen
      name="sleep_tracking_screen"
      title={t('sleep.header_title')}
      session={session}
      onSave={save}
    >
      <AppText font="bold_16">{t('sleep.duration')}</AppText>
      <StopwatchControl
        stopwatch="sleep"
        pickerTitle={t('sleep.sleep_duration')}
        timeLabel={t('breastfeeding_pump.left_hrs_separator')}
        maxHours={23}
        isLocked={session.isSaving}
      />
      <NoteField note={note} onChange={setNote} isLocked={session.isSaving} capitalizesWords />
      <TrackingPicture
        key={session.edition}
        picture={picture.id}
        onPicChange={choosePicture}
        isEditable={!session.isSaving}
      />
    </SessionScreen>
  )
}
