/**
 * Values that several screens and services share while the app runs, read at the moment they are
 * needed: nobody is told of a change, and every start begins with the values below.
 */
import { type PumpVariant } from './home/pumpLink'

type ParentScreen = 'welcome' | 'home' | 'pumping' | 'tracking' | 'more' | 'paired'

/** Each has a getter and a setter of its name: `getPumpId()`, `setPumpId('a1')`. */
const initialValues = {
  /** The pump that the link is connected to, as its advertisement names it. */
  PumpId: null as string | null,
  PumpName: null as PumpVariant | null,
  /** The screen that opened the pairing of a pump. */
  ParentScreen: null as ParentScreen | null,
  /** The dashboard has loaded from the server, and nothing has made another load due since. */
  DashboardLoaded: false,
  /** Steps of the dashboard's download that are done, of 20. */
  CompletedApis: 0,
  /** The dashboard has yet to switch to the first baby after a sign-in. */
  InitialLogin: false,
  /** Another account signed up before the previous one had finished its opt-in. */
  UserChangedWithoutCompletedItsProfile: false,
}

type Values = typeof initialValues

type Accessors = {
  readonly [Name in keyof Values as `get${Name}`]: () => Values[Name]
} & {
  readonly [Name in keyof Values as `set${Name}`]: (value: Values[Name]) => void
}

function accessors(): Accessors {
  const values = new Map<string, unknown>(Object.entries(initialValues))
  const pairs = [...values.keys()].flatMap((name) => [
    [`get${name}`, () => values.get(name)],
    [`set${name}`, (value: unknown) => void values.set(name, value)],
  ])
  // Made from the same names as the type.
  return Object.fromEntries(pairs) as Accessors
}

/** The next message of a kind to the widget is the first one about its session. */
const widgetFlags = {
  isSleepContinue: true,
  isPumpingContinue: true,
  isBfLeftContinue: true,
  isBfRightContinue: true,
  setSleepContinue(value: boolean) {
    this.isSleepContinue = value
  },
  setPumpingContinue(value: boolean) {
    this.isPumpingContinue = value
  },
  setBfLeftContinue(value: boolean) {
    this.isBfLeftContinue = value
  },
  setBfRightContinue(value: boolean) {
    this.isBfRightContinue = value
  },
}

export const GetterSetter = { ...accessors(), ...widgetFlags }
