/** What the people of a simulated family did with each of their records, and what may come of it. */
import { type TrackingUpload } from '#/state/serverRecords'
import {
  type AddBaby,
  type MotherProfileSchema,
  type VirtualFreezerSchema,
} from '#/storage/records'

/** The properties that every phone has to show alike, with what a missing one stands for. */
const properties = {
  Tracking: {
    id: '',
    trackingType: 0,
    trackAt: '',
    babyId: '',
    isMother: false,
    remark: '',
    picture: '',
    batchType: 0,
    durationLeft: 0,
    durationRight: 0,
    durationTotal: 0,
    lastBreast: 0,
    amountTotal: 0,
    amountTotalUnit: '',
    feedType: 0,
    frequency: 0,
    painLevel: 0,
    weight: 0,
    height: 0,
    isBadSession: false,
    savedMilk: false,
    pumpId: '',
    pumpRecordId: -1,
    devicePattern: -1,
    deviceLevel: 0,
  } satisfies Partial<TrackingUpload>,
  VirtualFreezerSchema: {
    id: '',
    trackingMethod: 0,
    trackAt: '',
    location: 0,
    tray: 0,
    containerType: 0,
    number: 0,
    amount: 0,
    unit: '',
    createdFrom: '',
    isConsumed: false,
    consumedBy: '',
    consumedAt: '',
    isExpired: false,
    expireAt: '',
    movedAt: '',
  } satisfies Partial<VirtualFreezerSchema>,
  AddBaby: { babyId: '', name: '', birthday: '' } satisfies Partial<AddBaby>,
  UserMotherProfile: { name: '' } satisfies Partial<MotherProfileSchema>,
}

export type RecordType = keyof typeof properties

/** A text for a state of a record; the people see to it that no two states are alike. */
export function toVersion(type: RecordType, record: object): string {
  const given = new Map<string, unknown>(Object.entries(record))
  return JSON.stringify(
    Object.entries(properties[type]).map(([name, missing]) => given.get(name) ?? missing),
  )
}

/** What may have become of a record, as far as its people can know. */
export class Story {
  /** By phone: the state that the app last said was saved. */
  readonly saved = new Map<string, string>()
  /** By phone: states whose saving has not ended, or ended without an answer, since then. */
  private readonly tried = new Map<string, Set<string>>()
  /** "done": the app said that it was deleted. "unclear": that was tried, and no more is known. */
  deletion?: 'done' | 'unclear'
  private readonly deletedBy = new Set<string>()
  /** Of an entry: the babies that it was given to. It goes with its baby. */
  readonly ofBabies = new Set<string>()
  /** The state of a record that was there before. */
  original?: string

  constructor(
    readonly type: RecordType,
    readonly id: string,
  ) {}

  isTried(phone: string, version: string) {
    this.tried.set(phone, (this.tried.get(phone) ?? new Set()).add(version))
  }

  isSaved(phone: string, version: string) {
    this.saved.set(phone, version)
    this.tried.delete(phone)
  }

  isDeleted(phone: string) {
    this.deletion = 'done'
    this.deletedBy.add(phone)
  }

  /** A server that stores whatever it is sent revives what one phone deletes and another edits. */
  mayBeRevived(): boolean {
    const writers = [...this.saved.keys(), ...this.tried.keys()]
    return writers.some((phone) => !this.deletedBy.has(phone)) || this.deletedBy.size > 1
  }

  possibleStates(): string[] {
    const tried = [...this.tried.values()].flatMap((states) => [...states])
    const original = this.saved.size === 0 && this.original ? [this.original] : []
    return [...this.saved.values(), ...tried, ...original]
  }

  /** What a phone has to show, because nobody else ever touched the record. */
  onlyState(phone: string): string | undefined {
    const isTouched = this.tried.size > 0 || this.saved.size > 1 || this.deletion
    return isTouched ? undefined : this.saved.get(phone)
  }
}

export class Stories {
  private readonly stories = new Map<string, Story>()

  of(type: RecordType, id: string): Story {
    const story = this.stories.get(id) ?? new Story(type, id)
    this.stories.set(id, story)
    return story
  }

  /** What a saved state may become: a move to a baby that somebody deletes may be undone. */
  outcomesOf({ ofBabies }: Story, state: string): string[] {
    const babyId = [...ofBabies].find((id) => state.includes(id))
    if (!babyId || !this.of('AddBaby', babyId).deletion) return [state]
    return [...ofBabies].map((id) => state.replace(babyId, id))
  }

  all = () => [...this.stories.values()]
}
