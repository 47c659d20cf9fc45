/*
 * Draws the inputs of a caregiver's form: a picture box to press, a name field and a choice of
 * relationship. Nothing is kept here. The values come in as props and each edit goes back through
 * a callback, so the screen that renders the inputs owns the state.
 */
import { StyleSheet } from 'react-native'

import { PhotoBox } from '#/components/babyForm'
import { ChoiceField } from '#/components/form/ChoiceField'
import { t } from '#/i18n'
import { CaregiverAvatar } from '#/Images/family'

import { Fields, TextField } from '../form'
import { bannerHeight } from '../PhotoBanner'

import { caregiverRelationships } from './caregiverRules'

export function CaregiverPhotoBox(props: { uri?: string; onPress: () => void }) {
  return (
    <PhotoBox
      uri={props.uri}
      onPress={props.onPress}
      hint={t('caregivers.select_picture')}
      label={t('accessibility_labels.picture_view')}
      drawing={<CaregiverAvatar size={70} />}
      style={styles.photo}
    />
  )
}

interface Props {
  name: string
  role: number
  onNameChange: (name: string) => void
  onRoleChange: (role: number) => void
  isLocked: boolean
}

/**
 * An option's value is its place in the list plus one, so "father" is 1 and "partner" is 3, which
 * is how `relationshipOf` reads a role. A role of 0 matches no option.
 */
export function CaregiverFields({ name, role, onNameChange, onRoleChange, isLocked }: Props) {
  return (
    <Fields>
      <TextField
        label={`${t('caregivers.name')}*`}
        value={name}
        onChange={onNameChange}
        isLocked={isLocked}
      />
      <ChoiceField
        label={t('caregivers.relationship')}
        options={caregiverRelationships().map((label, index) => ({ label, value: index + 1 }))}
        value={role}
        onChange={onRoleChange}
      />
    </Fields>
  )
}

const styles = StyleSheet.create({
  photo: { minHeight: bannerHeight, borderRadius: 0 },
})
