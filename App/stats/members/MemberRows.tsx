/*
 * Draws the rows from which members are chosen, for whoever holds the choice. A press works out
 * the next choice with toggled and hands it to onChange; nothing is remembered here, so a row
 * changes only once the caller passes the new choice back.
 */
import { RoundPhoto } from '#/components/Photo'
import { serverAddressOf } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { PersonDrawing } from '#/Images/people'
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

/**
 * Also the size of the baby photos in the filter, so that the pictures of both groups line up.
 */
export const pictureSize = 35

/** A row for each member of a family, under one for all of them. */
export function MemberRows({ members, choice, onChange, allLabel }: Props) {
  const ownId = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  // The rules need all the ids to tell a lone member, who is ticked under "all", from one of
  // several, who isn't.
  const allIds = idsOf(members)
  // The row for everyone needs at least two members. Pressing it always gives "all", so it can't
  // be unticked by itself, only by ticking a member.
  return (
    <>
      {members.length > 1 && (
        <CheckRow
          picture={<PersonDrawing kind="everyone" size={pictureSize} />}
          text={t('caregivers.everyone')}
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

/**
 * A mother gets her drawing even if she has an avatar, and so does a caregiver whose avatar is
 * empty.
 */
function MemberPicture({ member: { isMom, avatar } }: { member: FamilyMember }) {
  return (
    <RoundPhoto
      uri={!isMom && avatar !== '' ? serverAddressOf(avatar, 'caregiver') : undefined}
      size={pictureSize}
      drawing={<PersonDrawing kind={isMom ? 'mother' : 'caregiver'} size={pictureSize} />}
    />
  )
}
