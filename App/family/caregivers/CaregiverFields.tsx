import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { PhotoBox } from '#/components/babyForm'
import { Dialog } from '#/components/dialog'
import { PickerField } from '#/components/form/PickerField'
import { RadioGroup } from '#/components/radioGroup'
import { t } from '#/i18n'
import { CaregiverAvatar } from '#/Images/family'

import { Fields, TextField } from '../form'
import { bannerHeight } from '../PhotoBanner'

import { caregiverRelationships, relationshipOf } from './caregiverRules'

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

export function CaregiverFields({ name, role, onNameChange, onRoleChange, isLocked }: Props) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <Fields>
      <TextField
        label={`${t('caregivers.name')}*`}
        value={name}
        onChange={onNameChange}
        isLocked={isLocked}
      />
      <PickerField
        label={t('caregivers.relationship')}
        value={relationshipOf(role) ?? ''}
        onPress={() => setOpen(true)}
      />
      <Dialog
        visible={isOpen}
        title={t('caregivers.relationship')}
        cancelable
        onDismiss={close}
        negative={t('login.cancel')}
        negativeOnPress={close}
      >
        <RadioGroup
          options={caregiverRelationships().map((label, index) => ({ label, value: index + 1 }))}
          value={role}
          onChange={(chosen) => {
            close()
            onRoleChange(chosen)
          }}
        />
      </Dialog>
    </Fields>
  )
}

const styles = StyleSheet.create({
  photo: { minHeight: bannerHeight, borderRadius: 0 },
})
