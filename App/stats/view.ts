/** What the statistics show, and how the user's choices change it. Nothing of it is stored. */
import { GlobalConstants } from '#/shell/constants'
import { type Tracking } from '#/storage/records'

import { type ChosenRange } from './chosenRange'
import { type GraphType, type Shown } from './sums/period'
import { type StatsType } from './typeRow/statsHeaderConfig'

const { TRACKING_TYPE_SELECT_ALL, TRACKING_TYPE_DAILY_TRACK, TRACKING_TYPE_PUMPING } =
  GlobalConstants

export interface StatsView {
  readonly babyId: string | undefined
  readonly isListViewSelected: boolean
  readonly typeSelected: StatsType
  /** List and dashboard each remember a type: this is that of the one that isn't shown. */
  readonly otherType: StatsType

  /** The dashboard's day. Without one it is today, also after midnight has passed. */
  readonly day?: string
  readonly isTodaySelected: boolean
  /** What was last chosen on the period switch, to return to after the WHO chart. */
  readonly todayToggleSwitchState: boolean
  readonly graphType: GraphType

  readonly listRange?: ChosenRange
  /** Without members, the list shows everybody's entries. */
  readonly memberChoice?: { readonly babyId: string; readonly memberIds: readonly string[] }
  /** The session that a pump has just saved. The list shows it whatever days and members are chosen. */
  readonly handedOverId?: string
  readonly selectInvalidSessions: boolean
  readonly selectedTrackingItems: readonly Tracking[]
}

export function firstView(babyId: string | undefined): StatsView {
  return {
    babyId,
    isListViewSelected: true,
    typeSelected: TRACKING_TYPE_SELECT_ALL,
    otherType: TRACKING_TYPE_SELECT_ALL,
    isTodaySelected: true,
    todayToggleSwitchState: true,
    graphType: 'who',
    selectInvalidSessions: false,
    selectedTrackingItems: [],
  }
}

/** The selection is cleared when the list changes, so that no hidden entry can be deleted. */
const otherRows = {
  selectedTrackingItems: [],
  selectInvalidSessions: false,
  handedOverId: undefined,
}

export function withType(view: StatsView, type: StatsType): StatsView {
  if (type === view.typeSelected) return view
  const isOneDay = type === TRACKING_TYPE_SELECT_ALL || type === TRACKING_TYPE_DAILY_TRACK
  const isTodaySelected = isOneDay || view.isTodaySelected
  return { ...view, ...otherRows, typeSelected: type, isTodaySelected }
}

export function withMode(view: StatsView, isListViewSelected: boolean): StatsView {
  if (isListViewSelected === view.isListViewSelected) return view
  const { typeSelected, otherType } = view
  return {
    ...view,
    ...otherRows,
    isListViewSelected,
    typeSelected: otherType,
    otherType: typeSelected,
  }
}

export function withPumpingList(view: StatsView): StatsView {
  return withType(withMode(view, true), TRACKING_TYPE_PUMPING)
}

/** Members that were chosen together with this baby, in the filter sheet, stay. */
export function withBaby(view: StatsView, babyId: string | undefined): StatsView {
  const memberChoice = view.memberChoice?.babyId === babyId ? view.memberChoice : undefined
  return { ...view, ...otherRows, babyId, memberChoice }
}

export function withListFilter(
  view: StatsView,
  choice: Pick<StatsView, 'listRange' | 'memberChoice'>,
): StatsView {
  return { ...view, ...choice, handedOverId: undefined }
}

export function withPeriod(view: StatsView, isTodaySelected: boolean): StatsView {
  return { ...view, isTodaySelected, todayToggleSwitchState: isTodaySelected }
}

export function withDay(view: StatsView, day: string, today: string): StatsView {
  return { ...view, day: day < today ? day : undefined }
}

export function withGraphType(view: StatsView, graphType: GraphType): StatsView {
  return { ...view, graphType, isTodaySelected: graphType === 'who' || view.todayToggleSwitchState }
}

export function withInvalidSessions(view: StatsView, selectInvalidSessions: boolean): StatsView {
  return { ...view, ...otherRows, selectInvalidSessions }
}

/** Selects an entry, or unselects a selected one. */
export function withToggled(view: StatsView, entry: Tracking): StatsView {
  const selected = view.selectedTrackingItems
  const others = selected.filter(({ id }) => id !== entry.id)
  const wasSelected = others.length < selected.length
  return { ...view, selectedTrackingItems: wasSelected ? others : [...selected, entry] }
}

export function withoutSelection(view: StatsView): StatsView {
  return { ...view, selectedTrackingItems: [] }
}

export function chosenMemberIds({ memberChoice, babyId }: StatsView): readonly string[] {
  return memberChoice && memberChoice.babyId === babyId ? memberChoice.memberIds : []
}

export function shownBy(view: StatsView, today: string, isImperial: boolean): Shown {
  const { typeSelected: type, day = today, isTodaySelected, graphType } = view
  return { type, day, isTodaySelected, isImperial, graphType }
}

export type ChangeView = (change: (view: StatsView) => StatsView) => void
