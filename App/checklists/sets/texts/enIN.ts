/** India's set is the British one, with one word spelled differently. */
import { type SetTexts } from '../types'
import british from './enGB.json'

const { hospital_suitcase: bag } = british

const groups = bag.groups.map(({ title, items }) => ({
  title,
  items: items.map((item) => item.replace('pyjamas', 'pajamas')),
}))

export const enIN: SetTexts = { ...british, hospital_suitcase: { ...bag, groups } }
