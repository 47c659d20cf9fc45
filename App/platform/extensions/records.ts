/** What the widgets are told. Extensions read these records as they stand, hence the field names. */

export type WidgetError = '' | 'User not logged In'

export type WidgetUnit = 'ml' | 'oz'

export interface WidgetMilkStorage {
  type: 'milk_storage'
  error: WidgetError
  /** Empty without a user. */
  data: { metric?: WidgetUnit; amount?: number }
}

export interface WidgetFeed {
  created_date: string
  /** Seconds. */
  total_time: number
  side?: 'L' | 'R' | 'B'
}

export interface WidgetVolume {
  created_date: string
  total_amount: number
  metric: WidgetUnit
}

export interface WidgetNappy {
  created_date: string
  type?: 'Pee' | 'Poo' | 'Both'
}

export interface WidgetLastSessions {
  type: 'last_sessions'
  isNewTracking?: boolean
  error: WidgetError
  /** Each list has one to three entries, the newest first. */
  data: {
    /** 1: the baby has entries. 2: there is no user. */
    session_state?: 1 | 2
    breast_feeding?: WidgetFeed[]
    pumping?: WidgetVolume[]
    bottle?: WidgetVolume[]
    diaper?: WidgetNappy[]
  }
}

export interface OngoingSession {
  type: 'breastfeeding_left' | 'breastfeeding_right' | 'sleep' | 'pumping'
  session_state: 'start' | 'pause' | 'stop'
  /** Seconds; for sleep and pumping as text, or 0 without a count. */
  timer_value: number | string
  created_date?: string
  /** Sleep and pumping: when the running stretch began, in milliseconds since 1970, or "". */
  timer_start?: string
  /** Sleep and pumping: the seconds counted before that stretch, or "". */
  timer_pause_offset?: string
  /** This is the first message of its kind since the app started. */
  isContinue: boolean
  isConnected?: boolean
  pump_type?: 'online' | 'offline'
  vacuum_level?: number
}

export interface OngoingSessionMessage {
  type: 'ongoing_session'
  data: OngoingSession
}

/** On Android the two records travel together. */
export interface WidgetRecordPair {
  virtualStorage: WidgetMilkStorage
  lastSession: WidgetLastSessions
}

export type AndroidWidgetData = WidgetRecordPair | OngoingSessionMessage
export type IosWidgetData = WidgetMilkStorage | WidgetLastSessions | OngoingSessionMessage
