import { useCallback } from 'react'
import { useFocusEffect } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { BabyPhoto } from '#/components/babyChoice'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { useStoredBabies } from '#/home'
import { t } from '#/i18n'
import { AddCircle, CodeCircle } from '#/Images/family'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'

import { rowPictureSize } from '../form'

import { youngestFirst } from './babyRules'

/** The babies that the phone holds for the user, and the two ways to another one. */
export function BabiesScreen() {
  const navigation = useAppNavigation()
  const store = useStore<RootState>()
  const babies = useStoredBabies() ?? []

  // The dashboard stores the answer, whoever asked.
  useFocusEffect(
    useCallback(() => {
      if (store.getState().app.isInternetAvailable) store.dispatch(HomeActions.getMyBabies())
    }, [store]),
  )

  return (
    <Screen
      name="babies_screen"
      header={<HeaderTitle title={t('more.baby_profile')} onBackPress={navigation.goBack} />}
    >
      {youngestFirst(babies).map((baby) => (
        <MenuRow
          key={baby.babyId}
          title={baby.name ?? ''}
          drawing={<BabyPhoto imagePath={baby.imagePath} size={rowPictureSize} />}
          onPress={() => navigation.navigate('BabyInfoScreen', { selectedBabyData: baby })}
        />
      ))}
      <MenuRow
        title={t('generic.add_new_baby')}
        drawing={<AddCircle size={rowPictureSize} />}
        onPress={() => navigation.navigate('AddBabyScreen')}
      />
      <MenuRow
        title={t('generic.caregiver_code')}
        drawing={<CodeCircle size={rowPictureSize} />}
        onPress={() => navigation.navigate('InvitationCodeScreen')}
      />
    </Screen>
  )
}
