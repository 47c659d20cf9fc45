/*
 * Keeps the state of an open baby profile and turns the user's actions into saves, photo uploads
 * and deletions. Edits lie as a layer over the stored values and are sent when the user leaves,
 * while a photo is uploaded as soon as it is picked. A library photo also leaves a pending album
 * entry, which is normally saved on leaving too. The actions run through the visit, which supplies
 * the busy state, the abort signal and the closing of the screen.
 */
import { useState } from 'react'
import { shallowEqual } from 'react-redux'

import { type PhotoSource } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { type PickedPicture } from '#/platform/photoPicker'
import { isOwnBaby } from '#/services/babies/ownBaby'
import { showFailureAlert } from '#/shell/failures'
import { cancelBdayNotifications, checkDays } from '#/shell/notifications'
import { changedValues } from '#/shell/values'
import { useAppSelector } from '#/state/hooks'
import { type AddBaby } from '#/storage/records'

import { useVisit } from '../useVisit'

import { changeBaby, deleteBabyOffline, deleteBabyOnline, selectCurrentBaby } from './babyChanges'
import {
  changeBabyPhoto,
  deleteBabyPhoto,
  type PictureEntry,
  pictureEntryOf,
  savePictureEntry,
} from './babyPhoto'
import { type BabyForm, formOf, hasName, toUpload } from './babyRules'

/** What the editor of a baby's profile holds and does. */
export function useBabyEditor(baby: AddBaby, isImperial: boolean) {
  const { babyId } = baby
  const isOwn = useAppSelector((state) => isOwnBaby(state, baby))
  // `fail` is a hoisted function that reads `visit` only when it is called, so it can be handed
  // over before `visit` has its value.
  const visit = useVisit(fail)
  const { store, close } = visit
  const [changes, setChanges] = useState<Partial<BabyForm>>({})
  const [entry, setEntry] = useState<PictureEntry>()
  const [isPhotoRemoved, setPhotoRemoved] = useState(false)
  const [isDeleted, setDeleted] = useState(false)
  const opened = formOf(baby, isImperial)
  const form = { ...opened, ...changes }
  // Compares values, so a field that is typed back to what it was counts as unedited and nothing
  // is sent for it.
  const isChanged = !shallowEqual(form, opened)

  function fail() {
    if (!visit.signal.aborted) showFailureAlert({ onOk: close })
  }

  /** After a problem with the photo, edits of the fields can still be saved. */
  function failAtPhoto() {
    if (!visit.signal.aborted) showFailureAlert({ onOk: isChanged ? undefined : close })
  }

  async function saveForm(): Promise<boolean> {
    if (isChanged) {
      // Both forms go through the same conversion, so rounding never passes for an edit. A stored
      // 7.5 lb shown as 3.402 kg gives 3402 gram on both sides, and the weight is left out.
      const uploadOf = (shown: BabyForm) => toUpload(babyId, shown, isImperial)
      return changeBaby(store, baby, changedValues(uploadOf(form), uploadOf(opened)))
    }
    if (checkDays(opened.birthday) === 0) await cancelBdayNotifications(babyId)
    return true
  }

  async function saveBabyData() {
    if (isChanged && !hasName(form)) {
      return systemAlert.show({ message: t('my_baby.baby_name_error') })
    }
    const results = await Promise.all([
      saveForm(),
      entry ? savePictureEntry(store, babyId, entry, visit.signal) : true,
    ])
    if (results.every(Boolean)) close()
    else fail()
  }

  async function takePhoto(photo: PickedPicture, source: PhotoSource) {
    visit.own(photo)
    const outcome = await changeBabyPhoto(store, babyId, photo)
    if (outcome === 'refused') return failAtPhoto()
    setPhotoRemoved(false)
    // A second library photo keeps the entry's id and gets a new picture id, so the visit still
    // makes one entry. A photo from another source leaves a pending entry as it is.
    const taken = source === 'library' ? pictureEntryOf(photo, entry) : entry
    setEntry(taken)
    if (outcome === 'success') return
    // Without edits the alert closes the screen unsaved, so the album entry is saved now.
    if (taken && !isChanged) await savePictureEntry(store, babyId, taken, visit.signal)
    failAtPhoto()
  }

  async function deletePhoto() {
    // On failure the photo and its pending entry both stay, and the alert doesn't close the
    // screen.
    if (!(await deleteBabyPhoto(store, babyId))) return showFailureAlert()
    setPhotoRemoved(true)
    setEntry(undefined)
  }

  async function deleteOnClick() {
    // Read from the store at the moment of the press, since a value from the last render could be
    // out of date.
    const isOnline = store.getState().app.isInternetAvailable
    if (!(await (isOnline ? deleteBabyOnline : deleteBabyOffline)(store, baby))) fail()
    else if (isOnline) setDeleted(true)
    else close()
  }

  return {
    form,
    isOwn,
    isBusy: visit.isBusy,
    isPhotoRemoved,
    /** The server has deleted the baby, and the user has yet to see that. */
    isDeleted,
    // Builds on the latest changes, so two edits before the next render are both kept.
    change: (more: Partial<BabyForm>) => setChanges((before) => ({ ...before, ...more })),
    leave: () => visit.run(saveBabyData),
    takePhoto: (photo: PickedPicture, source: PhotoSource) =>
      visit.run(() => takePhoto(photo, source)),
    deletePhoto: () => visit.run(deletePhoto),
    deleteBaby: () => visit.run(deleteOnClick),
    leaveDeleted() {
      setDeleted(false)
      // The screen closes only after another baby has been selected in place of the deleted one.
      visit.run(() => selectCurrentBaby(store).then(close))
    },
  }
}
