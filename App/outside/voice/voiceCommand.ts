/** What the voice assistant hands to the app. */
import * as v from 'valibot'

/** A field that can't be read counts as not spoken. Numbers come as such or as their text. */
const text = v.fallback(
  v.optional(v.pipe(v.union([v.string(), v.number(), v.boolean()]), v.transform(String))),
  undefined,
)

const amount = v.pipe(
  text,
  v.transform(Number),
  v.transform((value) => (Number.isFinite(value) && value > 0 ? value : 0)),
)

const command = v.object({
  title: v.string(),
  side: text,
  length: v.optional(amount, 0),
  lengthtType: text,
  weight: v.optional(amount, 0),
  weightType: text,
  diaperType: text,

  milkQuantity: v.optional(amount, 0),
  isSaveMilk: text,
  container: text,
  fridge: text,
  bottleNumber: text,
  trayNumber: text,

  type: text,
  category: text,
  time: text,
  reminderType: text,
  countdownHours: text,
  countdownMinutes: text,
  repeatType: text,
})

const event = v.pipe(v.string(), v.parseJson(), v.object({ Event: command }))

export type VoiceCommandEvent = v.InferOutput<typeof command>

export type VoiceCommandTitle =
  | 'Track Length'
  | 'Track Weight'
  | 'Track a diaper'
  | 'Virtual Milk Storage'
  | 'Create Reminder'
  | 'Start Sleep'
  | 'Stop Sleep'
  | 'Start Pumping'
  | 'Stop Pumping'
  | 'Start breastfeeding'
  | 'Pause breastfeeding'
  | 'Continue breastfeeding'
  | 'StopBreastfeeding'

/** Nothing for a payload that is no command. */
export function readVoiceCommand(payload: unknown): VoiceCommandEvent | undefined {
  const result = v.safeParse(event, payload)
  return result.success ? result.output.Event : undefined
}
