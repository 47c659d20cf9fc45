import { type Action } from './types'

/** The tablet passes from the mother to her caregiver and back. Whoever gets it signs in next. */
export const passTabletOn: Action = async (person) => {
  const { phone, world } = person
  if (phone.name !== 'tablet' || world.random.chance(0.5)) return undefined
  const next = person.isMother ? 'jonas' : 'nora'
  person.wait(person.passPhoneTo(next))
  return `logs out, and gives ${next} the tablet`
}
