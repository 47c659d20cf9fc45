/*
 * Lays out the mother's part of the profile setup, with the baby's name, photo and gender shown
 * only once the form says that the baby is born. The values live in the parent's form, and each
 * field sends up just its own change. Confirming the birthday leads on to the baby's fields by way
 * of the two refs and the parent's scroll view.
 */
import { type RefObject, useRef, useState } from 'react'
import { type ScrollView, type TextInput, View } from 'react-native'

import { dialogClosingTime } from '#/components/form/PickerField'
import { GenderChoice } from '#/components/babyForm'
import { t } from '#/i18n'

import { BabyPhotoBox } from './BabyPhotoBox'
import { BirthdayField } from './BirthdayField'
import { CountryField } from './CountryField'
import { NameField } from './NameField'
import { type MotherFormProps } from './useMotherForm'

interface Props extends MotherFormProps {
  asksCountry: boolean
  page: RefObject<ScrollView | null>
}

export function MotherFields({ form, onChange, asksCountry, page }: Props) {
  // A ref, as a new measurement needs no render. It is 0 until the gender choice has been laid
  // out.
  const genderTop = useRef(0)
  const babyName = useRef<TextInput>(null)
  const [isBabyNameEdited, setBabyNameEdited] = useState(false)
  // The error waits for the first edit, and a name of spaces alone counts as missing.
  const lacksBabyName = isBabyNameEdited && form.babyName.trim() === ''

  /** NEXT waits for the gender, which lies below the edge of a small screen. */
  function showBabyFields() {
    // For an unborn baby these fields aren't mounted, so there is nothing to scroll to or focus.
    if (!form.isBorn) return
    page.current?.scrollTo({ y: genderTop.current, animated: false })
    // The calendar is still closing when this runs, so the focus waits for it. The field is looked
    // up when the time is over and may be gone by then.
    setTimeout(() => babyName.current?.focus(), dialogClosingTime)
  }

  return (
    <>
      {asksCountry && <CountryField form={form} onChange={onChange} />}
      <NameField
        placeholder={t('profileSetup.name')}
        value={form.name}
        onChange={(name) => onChange({ name })}
      />
      <BirthdayField form={form} onChange={onChange} onConfirm={showBabyFields} />
      {form.isBorn && (
        <>
          <NameField
            inputRef={babyName}
            placeholder={t('profileSetup.babyName')}
            value={form.babyName}
            onChange={(name) => {
              setBabyNameEdited(true)
              onChange({ babyName: name })
            }}
            errorMessage={lacksBabyName ? t('profileSetup.baby_name_error') : undefined}
          />
          <BabyPhotoBox form={form} onChange={onChange} />
          <View onLayout={({ nativeEvent }) => (genderTop.current = nativeEvent.layout.y)}>
            <GenderChoice
              title={t('addBaby.gender')}
              boy={t('addBaby.male')}
              girl={t('addBaby.female')}
              value={form.gender}
              onChange={(gender) => onChange({ gender })}
            />
          </View>
        </>
      )}
    </>
  )
}
