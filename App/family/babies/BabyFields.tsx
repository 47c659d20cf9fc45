import { useState } from 'react'

import { birthdayLimits, DateField, GenderChoice } from '#/components/babyForm'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'

import { Captioned, Fields, TextField } from '../form'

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
  const dateName = t('profileSetup.babyDob')
  const nameName = t('baby_information.baby_name')
  const weightName = t('baby_information.baby_birth_weight')
  const heightName = t('baby_information.baby_birth_height')
  return (
    <Fields>
      <Captioned caption={dateName}>
        <DateField
          {...birthdayLimits(now)}
          placeholder={dateName}
          date={form.birthday}
          marked={marked}
          onDayPress={setMarked}
          onConfirm={(birthday) => onChange({ birthday })}
          isLocked={isLocked}
        />
      </Captioned>
      <Captioned caption={nameName}>
        <TextField
          placeholder={nameName}
          value={form.name}
          selectTextOnFocus
          onChange={(name) => onChange({ name })}
          isLocked={isLocked}
        />
      </Captioned>
      <Captioned caption={weightName}>
        <MeasureField
          {...{ isImperial, isLocked }}
          measurement="Weight"
          placeholder={weightName}
          value={form.weight}
          onChange={(weight) => onChange({ weight })}
        />
      </Captioned>
      <Captioned caption={heightName}>
        <MeasureField
          {...{ isImperial, isLocked }}
          measurement="Height"
          placeholder={heightName}
          value={form.height}
          onChange={(height) => onChange({ height })}
        />
      </Captioned>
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
