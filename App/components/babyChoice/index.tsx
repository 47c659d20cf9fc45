import { type BabyChoiceProps, BabySheet } from './BabySheet'

export { addressOfPhoto, BabyPhoto } from './BabyPhoto'

/** Opens from a baby's picture. */
export function BabySelectionModal(props: BabyChoiceProps) {
  return <BabySheet {...props} />
}

const notice =
  'Siri was not able to find match for baby name, you have entered. Please select appropriate name from the list'

/** Opens by itself when the voice assistant heard a name that no baby has. */
export function SiriBabySelectionModal(props: BabyChoiceProps) {
  return <BabySheet {...props} notice={notice} />
}
