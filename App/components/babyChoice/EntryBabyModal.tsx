import { useNavigation } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { switchToBaby } from '#/services/babies/switchToBaby'
import { type RootState } from '#/state/rootState'
import { getBabiesList } from '#/storage/babies'
import { type AddBaby } from '#/storage/records'

import { BabySheet } from './BabySheet'
import { type EntryBaby } from './useEntryBaby'

interface Props {
  baby: EntryBaby
  /** Why the user has to choose. */
  notice?: string
  /** The sheet has closed, with a choice or without: time to take it away. */
  onClose: () => void
}

/** Lets the user choose whom an entry is about. The app shows that baby from then on. */
export function EntryBabyModal({ baby, notice, onClose }: Props) {
  const navigation = useNavigation()
  const store = useStore<RootState>()

  function choose(chosen: AddBaby) {
    void switchToBaby(store, chosen)
    baby.choose(chosen.babyId)
  }

  /** Whoever adds a baby from here means that the entry is about it. */
  function chooseAdded() {
    const before = getBabiesList()
    const stop = navigation.addListener('focus', () => {
      stop()
      void Promise.all([before, getBabiesList()]).then(([known, babies]) => {
        const knownIds = new Set(known.map(({ babyId }) => babyId))
        const added = babies.find(({ babyId }) => !knownIds.has(babyId))
        if (added) choose(added)
      })
    })
  }

  return (
    <BabySheet
      notice={notice}
      chosenId={baby.babyId}
      onChoose={choose}
      onAdd={chooseAdded}
      onClose={onClose}
    />
  )
}

/** Opens by itself when the voice assistant heard a name that no baby has. */
export function SiriBabySelectionModal(props: Omit<Props, 'notice'>) {
  return (
    <EntryBabyModal
      {...props}
      notice="Siri was not able to find match for baby name, you have entered. Please select appropriate name from the list"
    />
  )
}
