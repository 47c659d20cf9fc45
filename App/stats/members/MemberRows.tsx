import { StyleSheet, View } from 'react-native'
import { Image } from 'expo-image'

import { t } from '#/i18n'
import { PersonDrawing } from '#/Images/people'
import { Constants } from '#/shell/constants'
import { useAppSelector } from '#/state/hooks'
import { type FamilyMember } from '#/storage/records'

import { CheckRow } from './CheckRow'
import { idsOf, isTicked, type MemberChoice, toggled } from './memberChoice'

interface Props {
  members: readonly FamilyMember[]
  choice: MemberChoice
  onChange: (choice: MemberChoice) => void
  /** Of the "All" row, for screen readers. */
  allLabel?: string
}

export const pictureSize = 35

/** A row for each member of a family, under one for all of them. */
export function MemberRows({ members, choice, onChange, allLabel }: Props) {
  const ownId = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  const allIds = idsOf(members)
  return (
    <>
      {members.length > 1 && (
        <CheckRow
          picture={<PersonDrawing kind="everyone" size={pictureSize} />}
          text={t('calendar.all')}
          label={allLabel}
          isTicked={choice === 'all'}
          onPress={() => onChange('all')}
        />
      )}
      {members.map((member) => (
        <CheckRow
          key={member.memberId}
          picture={<MemberPicture member={member} />}
          text={member.isDeleted ? `${member.name} (${t('caregivers.deleted')}) ` : member.name}
          hasCaregiverMark={!member.owner && member.memberId !== ownId}
          isTicked={isTicked(choice, member.memberId, allIds)}
          onPress={() => onChange(toggled(choice, member.memberId, allIds))}
        />
      ))}
    </>
  )
}

/** The drawing shows until the photo has loaded, and where there is none. */
function MemberPicture({ member: { isMom, avatar } }: { member: FamilyMember }) {
  return (
    <View style={styles.picture}>
      <PersonDrawing kind={isMom ? 'mother' : 'caregiver'} size={pictureSize} />
      {!isMom && avatar !== '' && (
        <Image
          accessibilityLabel=""
          source={`${Constants.BASE_URL}rest/family/caregiver/avatar/${encodeURIComponent(avatar)}`}
          contentFit="cover"
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ picture: { borderRadius: pictureSize / 2, overflow: 'hidden' } })
