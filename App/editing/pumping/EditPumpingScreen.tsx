/*
 * Shows one pumping session for changing or reading, and lets its milk be put into storage
 * together with the entry. On each render, what the user has entered is laid over the values of
 * the phone's current row, so an untouched field follows a download and an entered one stays. That
 * form goes to usePumpingChecks, which provides the save behind the button and tells which dialog
 * or error message to show. Time, note, picture and deletion come from the frame that the edit
 * screens share.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { returnToTab } from '#/components/entry'
import { ExperienceChoice } from '#/components/entryFields/ExperienceChoice'
import { FormSection } from '#/components/entryFields/FormSection'
import { PumpSettings } from '#/components/entryFields/PumpSettings'
import { useVolumeUnit, VolumeDialog, type VolumeSetting } from '#/components/measurement'
import { NumberTakenDialog } from '#/components/milk'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { isMilkGone, linkedContainer } from '#/services/milk'
import { forgetVoiceCommand, StorageFields, VolumeFields } from '#/sessions'
import { pumpedSide } from '#/shell/entryCodes'
import { type Routes, useAppNavigation, useAppRoute } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { pickerEnds } from '../duration/durationRules'
import { EditDuration } from '../duration/EditDuration'
import { amountOrZero } from '../editRules'
import { EditScreen } from '../frame/EditScreen'
import { useEdit } from '../frame/useEdit'

import { canStoreMilk, type PumpingEdit, pumpingEditOf } from './pumpingRules'
import { usePumpingChecks } from './usePumpingChecks'
import { useStorageScroll } from './useStorageScroll'

export function EditPumpingScreen() {
  const { params } = useAppRoute<'EditPumpingScreen'>()
  // Without a unit the amounts can't be converted, so an empty screen is shown until it is known.
  const setting = useVolumeUnit()
  // The pump link can open its session while the screen shows another one.
  return setting ? <EditPumping key={params.item.id} {...params} setting={setting} /> : <Screen />
}

/**
 * Nothing waits for this and a failure is dropped, so it can't hold up a save or a deletion.
 */
const clearVoiceCommand = () => void forgetVoiceCommand('pumping').catch(() => undefined)

function EditPumping(props: Routes['EditPumpingScreen'] & { setting: VolumeSetting }) {
  const navigation = useAppNavigation()
  const hasProfile = useAppSelector(({ user }) => Boolean(user.userProfile?.mother))
  const { setting } = props
  // After a save, a session that the pump has just ended leads to the last tab. After a deletion,
  // an entry with a container goes one step back even then; without a container, leaveDeleted is
  // undefined and useEdit falls back to leave.
  const edit = useEdit(props, {
    notice: 'ifAccepted',
    leave: props.isBleScreen ? () => void returnToTab() : undefined,
    leaveDeleted: linkedContainer(props.item) && (() => navigation.goBack()),
    onStored: clearVoiceCommand,
  })
  const { item, isLocked } = edit
  const container = linkedContainer(item)
  // Kept from the first render, so the offer to store milk can't change merely because time passes
  // while the screen is open.
  const [openedAt] = useState(now)
  const offersStorage = canStoreMilk(item, openedAt)
  const stored = pumpingEditOf(item, setting.unit)
  const [entered, setEntered] = useState<Partial<PumpingEdit>>({})
  const change = (changes: typeof entered) => setEntered((before) => ({ ...before, ...changes }))
  // Another phone can store the milk while this one is being told where to put it.
  const form = { ...stored, ...entered, label: offersStorage ? entered.label : undefined }
  const { scroller, showProblem, showOnceOpen, onStorageLayout } = useStorageScroll()
  const checks = usePumpingChecks(edit, form, showProblem)
  const storedLabel = container && {
    ...container,
    number: String(container.number),
    tray: String(container.tray),
  }

  // VolumeFields has the stored total as its key: if a download changes that from 130 to 90, the
  // fields are mounted anew and drop any state of their own.
  return (
    <EditScreen
      edit={edit}
      name="edit_pumping_screen"
      title={t('breastfeeding_pump.pumping')}
      textStartTime
      onSave={checks.save}
      hidesDelete={isMilkGone(item)}
      onDeletePress={clearVoiceCommand}
      scrollRef={scroller}
    >
      <FormSection title={t('breastfeeding_pump.duration')}>
        <EditDuration
          seconds={form.seconds}
          pickerEnd={pickerEnds.side}
          onChange={(seconds) => change({ seconds })}
          isLocked={isLocked}
        />
      </FormSection>
      {Boolean(item.pumpId) && (
        <PumpSettings
          level={amountOrZero(item.deviceLevel)}
          phase={item.devicePhase}
          rhythm={item.devicePattern}
        />
      )}
      <VolumeFields
        key={stored.amounts.total}
        setting={setting}
        amounts={form.amounts}
        lastBreast={pumpedSide(form.lastBreast)}
        onChange={change}
        isLocked={isLocked}
        isFixed={isMilkGone(item)}
      />
      <ExperienceChoice
        isBad={form.isBadSession}
        onChange={(isBadSession) => change({ isBadSession })}
        isLocked={isLocked}
      />
      {hasProfile && (offersStorage || container) && (
        <View onLayout={onStorageLayout}>
          <StorageFields
            label={storedLabel ?? form.label}
            isStored={container !== undefined}
            onChange={(label, problem) => {
              // form.label is still the value from before this change, so the page scrolls only
              // when the storage fields first open, not on each later input.
              if (label && !form.label) showOnceOpen()
              change({ label })
              checks.setErrorMessage(problem)
            }}
            problem={checks.errorMessage}
            isLocked={isLocked}
          />
        </View>
      )}
      <VolumeDialog
        visible={checks.dialog === 'volume'}
        onAddAmount={checks.closeDialog}
        onSaveWithout={checks.saveAsItIs}
      />
      <NumberTakenDialog visible={checks.dialog === 'numberTaken'} onClose={checks.closeDialog} />
    </EditScreen>
  )
}
