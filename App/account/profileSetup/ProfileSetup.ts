import { isPhoneInUs, marketOf, osType, phoneUnits } from '#/account/phoneSettings'
import { sendRequest } from '#/services/requests'
import { getTimeZone } from '#/shell/locale'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { type CaregiverActivationRequest } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { type AddBaby } from '#/storage/records'

import { type MotherForm, ownBabyAmong, toFirstBaby, toNewProfile } from './setupRules'

export type SetupEnding = 'done' | 'failed' | 'invalidCode'

/**
 * The requests that complete a new account. It remembers what earlier tries may have left on the
 * server, so that each can be repeated after any failure.
 */
export class ProfileSetup {
  private readonly newBabyId = uuidV4()
  /** Nothing until the server has answered. */
  private babies: AddBaby[] | undefined
  private mayHaveJoined = false

  constructor(private readonly store: RootStore) {}

  /** Resolves to the baby of her own that the account already has, as far as is known. */
  async findOwnBaby(): Promise<AddBaby | undefined> {
    if (!this.babies) {
      const outcome = await sendRequest(this.store.dispatch, HomeActions.getMyBabies())
      if (outcome.kind === 'success') this.babies = outcome.answer.babies
    }
    return ownBabyAmong(this.babies ?? [], this.store.getState().user.userProfile?.mother?.memberId)
  }

  /** Market, profile, baby and photo, each once the one before has arrived. */
  async sendMother(form: MotherForm & { locale: string }): Promise<SetupEnding> {
    const { dispatch } = this.store
    const known = (await this.findOwnBaby()) ?? { babyId: this.newBabyId }
    // Without the list, a baby that she has already would be doubled.
    if (!this.babies || !(await this.sendProfile(form))) return 'failed'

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
    dispatch(UserActions.getUserProfileSuccess({ client: profile.client, mother }))
    return true
  }

  /** A code works once: after a try whose reply was lost, the server refuses the one that it took. */
  async sendInvitation(invitation: CaregiverActivationRequest): Promise<SetupEnding> {
    const { dispatch } = this.store
    const { kind } = await sendRequest(dispatch, UserActions.caregiverActivation(invitation))
    if (kind === 'success') return 'done'
    if (kind === 'unanswered') {
      this.mayHaveJoined = true
      return 'failed'
    }
    if (!this.mayHaveJoined) return 'invalidCode'
    const family = await sendRequest(dispatch, UserActions.caregiverFamilyInfo())
    if (family.kind === 'unanswered') return 'failed'
    return family.kind === 'success' && family.answer.caregiverOwners?.length
      ? 'done'
      : 'invalidCode'
  }
}
