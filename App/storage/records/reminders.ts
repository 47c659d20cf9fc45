/** One reminder, kept on the phone only. */
export interface ReminderSchema {
  /** Decimal text of an integer below 1000000000. */
  id: string
  reminderName: string
  /** The tracking type that the reminder is about. */
  category: number
  /** "FixedTime" or "Countdown". */
  reminderType: string
  /** "YYYY-MM-DDTHH:mm:ssZ". */
  time: string
  repeatType: boolean
  countdownHours: number
  countdownMinutes: number
  description: string
  /** User name of the owning account. */
  userName: string
  /** The category's name, as "Breastfeeding". */
  type: string
}
