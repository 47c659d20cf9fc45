import { useRef } from 'react'
import { type TextInput } from 'react-native'

import { dialogClosingTime } from '#/components/form/PickerField'
import { GenderChoice } from '#/components/babyForm'
import { t } from '#/i18n'

import { BabyPhotoBox } from './BabyPhotoBox'
import { BirthdayField } from './BirthdayField'
import { CountryField } from './CountryField'
import { NameField } from './NameField'
import { type MotherFormProps } from './useMotherForm'

export function MotherFields(props: MotherFormProps & { asksCountry: boolean }) {
  const { form, onChange } = props
  const babyName = useRef<TextInput>(null)
  return (
    <>
      {props.asksCountry && <CountryField form={form} onChange={onChange} />}
      <NameField
        placeholder={t('profileSetup.name')}
        value={form.name}
        onChange={(name) => onChange({ name })}
      />
      <BirthdayField
        form={form}
        onChange={onChange}
        onConfirm={() => setTimeout(() => babyName.current?.focus(), dialogClosingTime)}
      />
      {form.isBorn && (
        <>
          <NameField
            inputRef={babyName}
            placeholder={t('profileSetup.babyName')}
            value={form.babyName}
            onChange={(name) => onChange({ babyName: name })}
          />
          <BabyPhotoBox form={form} onChange={onChange} />
          <GenderChoice
            title={t('addBaby.gender')}
            boy={t('addBaby.male')}
            girl={t('addBaby.female')}
            value={form.gender}
            onChange={(gender) => onChange({ gender })}
          />
        </>
      )}
    </>
  )
}
