import { useState } from 'react'

import { birthdayLimits, dayAfter, GenderChoice, PhotoBox } from '#/components/babyForm'
import { ErrorDialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { type PhotoSource } from '#/components/trackingPicture'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { type PickedPicture } from '#/platform/photoPicker'
import { uuidV4 } from '#/shell/values'

import { DateField } from '#/components/form/DateField'
import { Fields, MainButton, TextField } from '../form'
import { type PhotoDialog, PhotoDialogs } from '../PhotoDialogs'
import { useVisit } from '../useVisit'

import { createBaby } from './babyChanges'
import { type PictureEntry, pictureEntryOf, savePictureEntry } from './babyPhoto'
import { asNewBaby, type BabyForm, canAdd, emptyForm, isExpected, toUpload } from './babyRules'
import { MeasureField, useMeasuresImperial } from './MeasureField'

/** Adds a born or an expected baby to the user's family. */
export function AddBabyScreen() {
  const now = useNow()
  const isImperial = useMeasuresImperial() ?? false
  const [hasFailed, setFailed] = useState(false)
  const visit = useVisit(() => setFailed(true))
  /** The id is made once, so a repeated save adds no second baby. */
  const [babyId] = useState(uuidV4)
  const [form, setForm] = useState(emptyForm)
  const [photo, setPhoto] = useState<PickedPicture>()
  const [entry, setEntry] = useState<PictureEntry>()
  const [dialog, setDialog] = useState<PhotoDialog>()
  const change = (changes: Partial<BabyForm>) => setForm((before) => ({ ...before, ...changes }))
  const isBorn = !isExpected(form, now)

  const takePhoto = (picked: PickedPicture, source: PhotoSource) => {
    visit.own(picked)
    setPhoto(picked)
    if (source === 'library') setEntry(pictureEntryOf(picked, entry))
  }

  const save = async () => {
    const isSaved = await createBaby(visit.store, {
      baby: toUpload(babyId, asNewBaby(form, now), isImperial),
      photo,
      onCreated: entry && (() => savePictureEntry(visit.store, babyId, entry, visit.signal)),
    })
    if (isSaved) visit.close()
    else setFailed(true)
  }

  return (
    <Screen
      name="add_baby_screen"
      header={<HeaderTitle title={t('addBaby.add_baby_Title')} onBackPress={visit.close} />}
      footer={
        <MainButton
          title={t('addBaby.save')}
          disabled={visit.isBusy || !canAdd(form, now)}
          onPress={() => visit.run(save)}
        />
      }
      isBusy={visit.isBusy}
    >
      <Fields>
        <DateField
          {...birthdayLimits(now)}
          label={t('addBaby.babyDob')}
          date={form.birthday}
          marked={form.birthday || dayAfter(now)}
          onDayPress={(birthday) => change({ birthday })}
          onConfirm={(birthday) => change({ birthday })}
          onCancel={() => change({ birthday: '' })}
        />
        <TextField
          label={t('addBaby.babyName')}
          value={form.name}
          maxLength={20}
          onChange={(name) => change({ name })}
          isLocked={visit.isBusy}
        />
        {isBorn && (
          <>
            <PhotoBox
              uri={photo?.uri}
              hint={t('addBaby.upload')}
              onPress={() => setDialog('source')}
            />
            <MeasureField
              measurement="Weight"
              label={t('addBaby.babyWeight')}
              value={form.weight}
              isImperial={isImperial}
              onChange={(weight) => change({ weight })}
            />
            <MeasureField
              measurement="Height"
              label={t('addBaby.babyHeight')}
              value={form.height}
              isImperial={isImperial}
              onChange={(height) => change({ height })}
            />
            <GenderChoice
              title={t('addBaby.gender')}
              boy={t('addBaby.male')}
              girl={t('addBaby.female')}
              value={form.gender}
              onChange={(gender) => change({ gender })}
            />
          </>
        )}
      </Fields>
      <PhotoDialogs shown={dialog} onShow={setDialog} onPick={takePhoto} />
      {hasFailed && <ErrorDialog onClose={() => setFailed(false)} />}
    </Screen>
  )
}
