/*
 * Keeps the mother's form in state, filled in two steps: at once from the phone's locale and,
 * after a sign-up, the profile, then from her own baby when setup has looked it up. Loading ends
 * with or without an answer, so a lost connection doesn't lock her out.
 */
import { useEffect, useState } from 'react'

import { phoneLocale, usLocale } from '#/account/phoneSettings'
import { dayOf } from '#/components/calendar/days'
import { now } from '#/platform/clock'
import { preselectedCountry } from '#/shell/locale/countries'
import { useAppSelector } from '#/state/hooks'
import { type ProfileMother } from '#/state/serverRecords'

import { type ProfileSetup } from './ProfileSetup'
import { type MotherForm, withBirthday, withOwnBaby } from './setupRules'

export interface MotherFormProps {
  form: MotherForm
  onChange: (changes: Partial<MotherForm>) => void
}

/** Both switches start on in the United States, and off elsewhere. */
export const consents = (areGiven: boolean) => ({
  isOptedInForEmail: areGiven,
  isOptedInForTesting: areGiven,
})

/**
 * If the country is asked for and none can be preselected, the locale stays undefined and
 * isComplete holds the form back.
 */
function firstForm(prefill: ProfileMother | null | undefined, asksCountry: boolean): MotherForm {
  const locale = phoneLocale()
  return {
    locale: asksCountry ? preselectedCountry(locale)?.locale : locale,
    name: prefill?.name ?? '',
    ...withBirthday(prefill?.birthDate, dayOf(now())),
    babyName: '',
    gender: 0,
    ...consents(locale === usLocale),
  }
}

/** The mother's form, filled with what the account already holds once its babies have loaded. */
export function useMotherForm(setup: ProfileSetup, isSignUp: boolean) {
  const mother = useAppSelector(({ user }) => user.userProfile?.mother)
  const asksCountry = !mother?.userExist
  const [form, setForm] = useState(() => firstForm(isSignUp ? mother : undefined, asksCountry))
  const [isLoading, setLoading] = useState(true)

  useEffect(() => {
    void setup.findOwnBaby().then((found) => {
      const baby = found?.baby
      // A baby without a birthday leaves the form's date as it is, but counts as not born.
      if (baby) setForm((before) => withOwnBaby(before, baby, dayOf(now())))
      setLoading(false)
    })
  }, [setup])

  // Builds on the latest form, so two changes in one go don't undo each other.
  const change = (changes: Partial<MotherForm>) => setForm((before) => ({ ...before, ...changes }))
  return { form, change, asksCountry, isLoading }
}
