import { useStore } from 'react-redux'

import { switchToBaby } from '#/services/babies/switchToBaby'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

import { BabySheet } from './BabySheet'

interface Props {
  /** Read when the sheet appears. */
  showBabySelectionModal?: boolean
  /** The baby is the selected one by then. */
  onBabyListPress?: (baby: AddBaby) => void
  /** The sheet has closed, with a choice or without: time to take it away. */
  cancelBabyPress: (isShown: false) => void
}

/** Lets the user choose the baby that the app shows. */
export function BabySelectionModal(props: Props) {
  const store = useStore<RootState>()
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  return (
    <BabySheet
      isShownAtFirst={props.showBabySelectionModal}
      chosenId={selected}
      onChoose={(baby) => {
        void switchToBaby(store, baby)
        props.onBabyListPress?.(baby)
      }}
      onClose={() => props.cancelBabyPress(false)}
    />
  )
}
