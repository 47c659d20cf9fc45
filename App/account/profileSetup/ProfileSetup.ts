import { isPhoneInUs, marketOf, osType } from '#/account/phoneSettings'
import { noteProfileAnswer } from '#/services/profileAnswers'
import { sendRequest } from '#/services/requests'
import { getTimeZone } from '#/shell/locale'
import { uuidV4 } from '#/shell/values'
import { phoneUnits } from '#/shell/units'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { type CaregiverActivationRequest } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { type AddBaby } from '#/storage/records'
import { markMoment } from '#/storage/underway'

import { type MotherForm, ownBabyAmong, toFirstBaby, toNewProfile, withOwners } from './setupRules'

export type SetupEnding = 'done' | 'failed' | 'invalidCode'

/**
 * The requests that complete a new account. It remembers what earlier tries may have left on the
 * server, so that each can be repeated after any failure.
 */
export class ProfileSetup {
  private readonly newBabyId = uuidV4()
  private mayHaveJoined = false

  constructor(private readonly store: RootStore) {}

  /** The baby of her own that the account already has. Resolves to nothing without an answer. */
  async findOwnBaby(): Promise<{ baby: AddBaby | undefined } | undefined> {
    const { dispatch, getState } = this.store
    const list = await sendRequest(dispatch, HomeActions.getMyBabies())
    if (list.kind !== 'success') return undefined
    const me = getState().user.userProfile?.mother?.memberId
    let { babies } = list.answer
    if (babies.some(({ memberId }) => !memberId)) {
      const family = await sendRequest(dispatch, UserActions.caregiverFamilyInfo())
      if (family.kind !== 'success') return undefined
      babies = withOwners(babies, family.answer, me)
    }
    return { baby: ownBabyAmong(babies, me) }
  }

  /** Market, profile, baby and photo, each once the one before has arrived. */
  async sendMother(form: MotherForm & { locale: string }): Promise<SetupEnding> {
    const { dispatch } = this.store
    // Asked at every try: a request from before a restart, or another phone, may have added her baby.
    const found = await this.findOwnBaby()
    if (!found || !(await this.sendProfile(form))) return 'failed'

    const known = found.baby ?? { babyId: this.newBabyId }
    const babies = [toFirstBaby(form, known, isPhoneInUs())]
    const added = await sendRequest(dispatch, UserActions.addBabyName({ babies: { babies } }))
    if (added.kind !== 'success') return 'failed'
    if (!form.photo) return 'done'
    const babyId = added.answer?.successIds?.[0] ?? known.babyId
    const uploaded = await sendRequest(dispatch, UserActions.uploadBabyPic(babyId, form.photo))
    return uploaded.kind === 'success' ? 'done' : 'failed'
  }

  private async sendProfile(form: MotherForm & { locale: string }): Promise<boolean> {
    const { dispatch, getState } = this.store
    const { user, remoteConfig } = getState()
    const before = user.userProfile?.mother
    const market = before?.userExist ? undefined : marketOf(remoteConfig.markets, form.locale)
    if (market) {
      const added = await sendRequest(dispatch, UserActions.addMarket({ market }))
      if (added.kind !== 'success') return false
    }
    const profile = toNewProfile(form, { timezone: getTimeZone(), units: phoneUnits(), osType })
    const posted = await sendRequest(dispatch, UserActions.addProfile(profile))
    if (posted.kind !== 'success') return false
    // The app opens with these values, should the profile fail to load again before that.
    const mother = { ...before, ...profile.mother, market: market ?? before?.market }
    const saved = noteProfileAnswer({ client: profile.client, mother }, markMoment())
    dispatch(UserActions.getUserProfileSuccess(saved))
    return true
  }

  /**
   * A code works once, so a refusal may be that of a repeat whose first reply was lost. The app
   * doesn't always know of it: the phone repeats a request by itself when a connection breaks.
   */
  async sendInvitation(invitation: CaregiverActivationRequest): Promise<SetupEnding> {
    const { dispatch } = this.store
    const { kind } = await sendRequest(dispatch, UserActions.caregiverActivation(invitation))
    if (kind === 'success') return 'done'
    if (kind === 'unanswered') {
      this.mayHaveJoined = true
      return 'failed'
    }
    const family = await sendRequest(dispatch, UserActions.caregiverFamilyInfo())
    if (family.kind === 'unanswered' && this.mayHaveJoined) return 'failed'
    return family.kind === 'success' && family.answer.caregiverOwners?.length
      ? 'done'
      : 'invalidCode'
  }
}
