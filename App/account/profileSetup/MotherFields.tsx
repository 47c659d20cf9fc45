import { useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'

import { dialogClosingTime } from '#/account/form/PickerField'
import { AppText } from '#/components/AppText'
import { RadioGroup } from '#/components/radioGroup'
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
          <View>
            <AppText font="bold_16">{t('addBaby.gender')}</AppText>
            <RadioGroup
              options={[
                { value: 1, label: t('addBaby.male') },
                { value: 2, label: t('addBaby.female') },
              ]}
              value={form.gender}
              onChange={(gender) => onChange({ gender })}
              style={styles.genders}
            />
          </View>
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  genders: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, marginStart: -8 },
})
