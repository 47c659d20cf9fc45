/*
 * Records a bottle feed in one of two ways. If breast milk comes from the storage, the stored
 * containers are listed, and opening one passes the baby, time and picture on to
 * `EditVirtualFreezerInventory`; nothing is saved here. Otherwise the amount and note are entered
 * here and saved through `useEntrySave`, after a question if the amount is zero. The state of both
 * ways lives in the screen, so what was entered outlasts a change between them.
 */
import { type ComponentProps, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { useBabyRecord } from '#/components/babyChoice'
import {
  EntryScreen,
  NoteField,
  useEntryPicture,
  useEntrySave,
  useShortcutTaken,
} from '#/components/entry'
import { FeedRow } from '#/components/entryFields/FeedRow'
import { AmountEntry, asksForVolume, useVolumeUnit, VolumeDialog } from '#/components/measurement'
import { SwitchRow } from '#/components/selectors/SwitchRow'
import { ToastMessage } from '#/components/toast'
import { TrackingPicture } from '#/components/trackingPicture'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { type FeedKind } from '#/Images/milk'
import { now } from '#/platform/clock'
import { bottleValues } from '#/services/entries/entryValues'
import { feedTypes } from '#/shell/entryCodes'
import { useAppNavigation } from '#/shell/navigation'
import { moderateScale } from '#/shell/theme'
import { type VirtualFreezerSchema } from '#/storage/records'

import { useInventory } from '../list/useInventory'
import { VirtualInventory } from '../list/VirtualInventory'
import { logInteraction } from '../logInteraction'

import { showVirtualStorage } from './bottleRules'
import { useStorageSwitch } from './useStorageSwitch'

/** Records a bottle feed, or leads to the stored container that it comes from. */
export function BottleTrackingScreen() {
  const navigation = useAppNavigation()
  const viewer = useViewer()
  const volume = useVolumeUnit()
  const saving = useEntrySave()
  const { babyId } = saving.baby
  // Undefined without a record of the baby. `showVirtualStorage` then sees an owner other than a
  // viewer who has an id, and offers the storage.
  const babyOwner = useBabyRecord(babyId)?.memberId
  const { picture, choose } = useEntryPicture()
  // `now` is passed as a function and called once, so the time shown does not run on. `time` stays
  // undefined until the user changes it, which keeps an untouched time apart from a chosen one.
  const [openedAt] = useState(now)
  const [time, setTime] = useState<number>()
  const [kind, setKind] = useState<FeedKind>('breastMilk')
  const [isSwitchOn, turnSwitch] = useStorageSwitch()
  const [amount, setAmount] = useState(0)
  const [note, setNote] = useState('')
  const [isAsking, setAsking] = useState(false)
  useShortcutTaken('bottle')

  const isOffered = kind === 'breastMilk' && showVirtualStorage({ ...viewer, babyOwner })
  // The switch is undefined until its stored value has been read. That counts as "from storage"
  // here, but the list below also asks for a true switch, so neither body shows until the answer
  // is there. If the storage is not offered, the entry of an amount shows without waiting.
  const isFromStorage = isOffered && isSwitchOn !== false

  function save() {
    // The dialog's "save without" comes straight here, so its question has to be taken away first.
    setAsking(false)
    logInteraction('milk_consumed_from_bottle')
    void saving.save({
      ...bottleValues(feedTypes[kind], amount, volume?.unit),
      isBadSession: false,
      trackAt: time ?? openedAt,
      remark: note.trim(),
      picture,
    })
  }

  async function askOrSave() {
    // The question is looked up for an amount of 0 alone: 0 opens the dialog if `asksForVolume`
    // resolves to true and is saved at once if not, while 120 is saved without asking.
    if (amount === 0 && (await asksForVolume())) setAsking(true)
    else save()
  }

  async function feedFrom(data: VirtualFreezerSchema) {
    // Waits until the picture has been kept, because the next screen gets just its id. With no
    // picture there is nothing to wait for. If keeping it fails, the toast says so, `void` makes
    // the id undefined, and the feed goes on without a picture.
    const pictureId = await picture.isKept?.then(
      () => picture.id,
      () => void ToastMessage(t('generic.photo_unreadable')),
    )
    // A future time is not passed on: the next screen would not mark it as invalid.
    const trackAt = time !== undefined && time <= now() ? time : undefined
    // An untouched time goes along as undefined too, although this screen shows `openedAt`.
    const feed = { babyId, trackAt, pictureId }
    navigation.navigate('EditVirtualFreezerInventory', { data, isFrom: 'bottleTracking', feed })
  }

  // Shared by both layouts: above the list of stored milk and above the amount. A plain title
  // takes the switch's place where no storage is offered.
  const choices = (
    <View style={styles.choices}>
      <FeedRow chosen={kind} onChoose={setKind} />
      {isOffered ? (
        <SwitchRow
          label={t('bottle_tracking.use_from_virtual_freezer')}
          accessibilityLabel={t('accessibility_labels.virtual_milk_storage_selector')}
          isOn={isFromStorage}
          onChange={turnSwitch}
        />
      ) : (
        <AppText font="bold_16" maxFontSizeMultiplier={1.5} style={styles.volumeTitle}>
          {t('bottle_tracking.use_volume')}
        </AppText>
      )}
    </View>
  )
  const pictureSlot = (
    <TrackingPicture file={picture.file} onPicChange={choose} isEditable={!saving.isSaving} />
  )

  return (
    <EntryScreen
      name="bottle_tracking_screen"
      title={t('bottle_tracking.bottle_feeding')}
      time={time ?? openedAt}
      onTimeChange={(date) => setTime(date.getTime())}
      saving={saving}
      onSave={() => void askOrSave()}
      isList={isFromStorage}
    >
      {isFromStorage && isSwitchOn && (
        <StoredMilk
          above={<View style={styles.above}>{choices}</View>}
          below={<View style={styles.below}>{pictureSlot}</View>}
          onOpen={(container) => void feedFrom(container)}
        />
      )}
      {!isFromStorage && volume && (
        <>
          {choices}
          <BottleAmount
            {...volume}
            amount={amount}
            onChange={setAmount}
            isEditable={!saving.isSaving}
          />
          <NoteField note={note} onChange={setNote} isLocked={saving.isSaving} maxHeight={50} />
          {pictureSlot}
        </>
      )}
      <VolumeDialog visible={isAsking} onAddAmount={() => setAsking(false)} onSaveWithout={save} />
    </EntryScreen>
  )
}

/** A view of its own, so that the stock is read only while it shows. */
function StoredMilk(props: Omit<ComponentProps<typeof VirtualInventory>, 'inventory'>) {
  const inventory = useInventory()
  return <VirtualInventory {...props} inventory={inventory} isBottleTracking isFreezerTracking />
}

type AmountProps = Omit<ComponentProps<typeof AmountEntry>, 'label'> & { amount: number }

/** Comes back with its amount after a look at the stored milk. */
function BottleAmount({ amount, ...entry }: AmountProps) {
  // Holds the amount from the moment this view was mounted, so `start` does not move with each
  // change. Showing the stored milk unmounts the view: after entering 90, turning the switch on
  // and off again mounts it anew with 90 instead of 0.
  const [start] = useState(amount)
  return <AmountEntry {...entry} start={start} label={t('bottle_tracking.volume')} />
}

const styles = StyleSheet.create({
  choices: { gap: 12 },
  volumeTitle: { paddingVertical: 13 },
  above: { paddingTop: 12 },
  below: { padding: moderateScale(12) },
})
