import { useState } from 'react'

import { birthdayLimits, GenderChoice } from '#/components/babyForm'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'

import { DateField } from '#/components/form/DateField'
import { Fields, TextField } from '../form'

import { type BabyForm } from './babyRules'
import { MeasureField } from './MeasureField'

interface Props {
  form: BabyForm
  isImperial: boolean
  isLocked: boolean
  onChange: (changes: Partial<BabyForm>) => void
}

/** The fields of a baby's profile. */
export function BabyFields({ form, isImperial, isLocked, onChange }: Props) {
  const now = useNow()
  const [marked, setMarked] = useState(form.birthday)
  return (
    <Fields>
      <DateField
        {...birthdayLimits(now)}
        label={t('profileSetup.babyDob')}
        date={form.birthday}
        marked={marked}
        onDayPress={setMarked}
        onConfirm={(birthday) => onChange({ birthday })}
        isLocked={isLocked}
      />
      <TextField
        label={t('baby_information.baby_name')}
        value={form.name}
        selectTextOnFocus
        onChange={(name) => onChange({ name })}
        isLocked={isLocked}
      />
      <MeasureField
        {...{ isImperial, isLocked }}
        measurement="Weight"
        label={t('baby_information.baby_birth_weight')}
        value={form.weight}
        onChange={(weight) => onChange({ weight })}
      />
      <MeasureField
        {...{ isImperial, isLocked }}
        measurement="Height"
        label={t('baby_information.baby_birth_height')}
        value={form.height}
        onChange={(height) => onChange({ height })}
      />
      <GenderChoice
        title={t('baby_information.gender')}
        boy={t('baby_information.baby_boy')}
        girl={t('baby_information.baby_girl')}
        value={form.gender}
        onChange={(gender) => onChange({ gender })}
        isLocked={isLocked}
      />
    </Fields>
  )
}
