import { getMemberList } from '#/storage/family'
import { type AddBaby, type FamilyMember, type RecordType } from '#/storage/records'

import { useStored } from '#/components/useStored'

const family: RecordType[] = [
  'UserMotherProfile',
  'OwnerSchema',
  'OwnerFamilySchema',
  'CaregiverSchema',
]

/** Who makes entries for a baby, each of them once. Nothing until they are read. */
export function useMembers({ memberId }: Pick<AddBaby, 'memberId'>): FamilyMember[] | undefined {
  const { value } = useStored(family, [memberId], async () => {
    const members = await getMemberList({ memberId })
    // A caregiver can be listed with the family that she joined and as the user: the latter says "Me".
    return [...new Map(members.map((member) => [member.memberId, member])).values()]
  })
  return value
}
