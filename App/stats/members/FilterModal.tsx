/*
 * Shows a sheet where the user ticks one baby and the members whose entries she wants to see.
 * Presses change only local state, which closing drops; saving switches the baby if another is
 * ticked, reports the choice to the caller and closes. The members are read for the ticked baby,
 * so another baby brings other rows. On opening, the sheet also asks the server for the family if
 * a list it needs is empty.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { BabyPhoto } from '#/components/babyChoice'
import { BottomButtonsView } from '#/components/button'
import { Overlay, ScrollingContent } from '#/components/dialog'
import { t } from '#/i18n'
import { switchToBaby } from '#/services/babies/switchToBaby'
import { useRequest } from '#/services/requests'
import { Analytics } from '#/shell/analytics'
import { GlobalConstants } from '#/shell/constants'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getBabiesList } from '#/storage/babies'
import { getCaregiverList, getOwnerList } from '#/storage/family'
import { type AddBaby } from '#/storage/records'

import { useStored } from '#/components/useStored'

import { ChoiceHeading, CheckRow } from './CheckRow'
import { chosenIds, idsOf, type MemberChoice, simplified } from './memberChoice'
import { MemberRows, pictureSize } from './MemberRows'
import { useMembers } from './useMembers'

export interface FilterProps {
  /** The members whose entries the caller shows. None stands for everybody. */
  filteredMemberData: readonly string[]
  /** Gets the one chosen baby, which is the selected one by then, and the chosen members. */
  updateFilterData: (babyIds: string[], memberIds: string[]) => void
}

interface Props extends FilterProps {
  /** The sheet is done, saved or not: time to take it away. */
  cancelPress: (isShown: false) => void
}

/** Lets the user choose the baby whose entries she sees, and whose entries those are. */
export function FilterModal({ filteredMemberData, updateFilterData, cancelPress }: Props) {
  const { surface } = useAppearance()
  const store = useStore<RootState>()
  const selectedBaby = useAppSelector(({ home }) => home.selected_baby)
  const ownId = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  // The overlay stays hidden until the babies have been read, so it doesn't open without them.
  const babies = useStored(['AddBaby'], 'babies', getBabiesList).value
  /** Missing while the selected baby is the ticked one. */
  const [otherBaby, setOtherBaby] = useState<AddBaby>()
  /** Missing until a member is pressed. */
  const [ticks, setTicks] = useState<MemberChoice>()
  useMissingFamily()
  // The void makes the effect return undefined, since React would take any other value for a
  // cleanup function.
  useEffect(() => void new Analytics().logScreenView('filter_caregiver_screen'), [])

  const chosenBaby = otherBaby ?? selectedBaby
  const members = useMembers(chosenBaby)
  // Empty until the members are read. An empty list never turns a choice into "all", and Save is
  // disabled in the meantime.
  const allIds = idsOf(members ?? [])
  // The caller's filter belongs to the selected baby, so it is ignored once another one is ticked,
  // and the choice starts with everyone.
  const isUnfiltered = otherBaby !== undefined || filteredMemberData.length === 0
  // Her own presses come before the caller's filter. If that filter names nora and jonas, and they
  // are the whole family, the "All" row is ticked in place of both.
  const choice = simplified(ticks ?? (isUnfiltered ? 'all' : filteredMemberData), allIds)

  const chooseBaby = (baby: AddBaby) => {
    if (baby.babyId === chosenBaby.babyId) return
    // Going back to the selected baby clears otherBaby, so saving switches nothing and the
    // caller's filter counts again.
    setOtherBaby(baby.babyId === selectedBaby.babyId ? undefined : baby)
    // The ticks name members listed for the previous baby, who may not be in this one's list.
    setTicks(undefined)
  }
  const close = () => cancelPress(false)
  const save = () => {
    // This has to come before updateFilterData, whose caller expects the chosen baby to be the
    // selected one by then. The sheet doesn't wait for the promise.
    if (otherBaby) void switchToBaby(store, otherBaby)
    // Both "all" and no ticks at all become an empty list, which stands for everybody. Unticking
    // the last member therefore filters nothing.
    updateFilterData([chosenBaby.babyId ?? ''], chosenIds(choice))
    close()
  }

  return (
    <Overlay label={t('caregivers.filters')} visible={babies !== undefined} onBack={close}>
      <View style={[styles.card, { backgroundColor: surface }]}>
        <ScrollingContent style={styles.content}>
          <AppText role="heading" font="bold_22">
            {t('caregivers.filters')}
          </AppText>
          <ChoiceHeading>{t('caregivers.show_data_from')}</ChoiceHeading>
          {babies?.map((baby) => (
            <CheckRow
              key={baby.babyId}
              picture={<BabyPhoto imagePath={baby.imagePath} size={pictureSize} />}
              text={baby.name ?? ''}
              hasCaregiverMark={baby.memberId !== ownId}
              isTicked={baby.babyId === chosenBaby.babyId}
              onPress={() => chooseBaby(baby)}
            />
          ))}
          <ChoiceHeading>{t('caregivers.show_data_tracked')}</ChoiceHeading>
          <MemberRows
            members={members ?? []}
            choice={choice}
            onChange={setTicks}
            allLabel={t('accessibility_labels.checkbox_all_caregiver')}
          />
        </ScrollingContent>
        <BottomButtonsView
          negativeButtonTitle={t('login.cancel')}
          onNegativePress={close}
          positiveButtonTitle={t('addBaby.save')}
          onPositivePress={save}
          disable={!members}
        />
      </View>
    </Overlay>
  )
}

/** Asks for the family, once, when a list that the user's role needs is empty. The handler stores it. */
function useMissingFamily(): void {
  const role = useAppSelector(({ user }) => user.userRole)
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const family = useRequest(UserActions.caregiverFamilyInfo)
  // An effect event sees the current role and connection without making them dependencies, so the
  // effect below can run on mounting alone. A later change of either doesn't repeat the question.
  const askIfMissing = useEffectEvent(async () => {
    const { MOTHER, CAREGIVER, MOTHER_AND_CAREGIVER } = GlobalConstants
    const [owners, caregivers] = await Promise.all([getOwnerList(), getCaregiverList()])
    const isBoth = role === MOTHER_AND_CAREGIVER
    // A caregiver needs the owners, a mother the caregivers, and a user who is both needs both.
    // For a mother with one stored caregiver, an empty list of owners sends no request.
    const lacksOwners = (isBoth || role === CAREGIVER) && owners.length === 0
    const lacksCaregivers = (isBoth || role === MOTHER) && caregivers.length === 0
    if (isOnline && (lacksOwners || lacksCaregivers)) await family.send()
  })
  useEffect(() => void askIfMissing(), [])
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', flexShrink: 1, marginHorizontal: 16, borderRadius: 15 },
  content: { marginHorizontal: 20, marginTop: 20, marginBottom: 8 },
})
