/**
 * How every slice of the store is declared: a table of action creators with their ordered
 * arguments, and a table of handlers that each name the keys they change. Type names, action
 * fields and the keys a handler may name all follow from the two declarations, so a wrong
 * argument, a misspelt field or an unknown key does not compile.
 */
import { type Action } from 'redux'

/** `getTimeSlices` → `GET_TIME_SLICES`. Creator names hold letters only. */
type TypeName<
  Name extends string,
  Out extends string = '',
> = Name extends `${infer Head}${infer Rest}`
  ? TypeName<Rest, `${Out}${Head extends Uppercase<Head> ? `_${Head}` : Uppercase<Head>}`>
  : Out

function typeName(creatorName: string): string {
  return creatorName.replace(/[A-Z]/g, (capital) => `_${capital}`).toUpperCase()
}

declare const fieldsOf: unique symbol

/** The ordered arguments of one action creator; `Fields` maps each argument name to its type. */
export interface ActionArguments<Fields, Names extends readonly PropertyKey[]> {
  readonly names: Names
  readonly [fieldsOf]?: Fields
}

type AnyArguments = ActionArguments<object, readonly PropertyKey[]>

/** An argument whose field may be left out of `Fields` (`note?: string`) may be left out of the call. */
type ArgumentList<Fields, Names extends readonly PropertyKey[]> = Names extends readonly [
  infer Name extends keyof Fields,
  ...infer Rest extends readonly PropertyKey[],
]
  ? Pick<Fields, Name> extends Required<Pick<Fields, Name>>
    ? [value: Fields[Name], ...ArgumentList<Fields, Rest>]
    : [value?: Fields[Name], ...ArgumentList<Fields, Rest>]
  : []

/** Declares an action without arguments. */
export const noArguments: ActionArguments<object, readonly []> = { names: [] }

/**
 * Declares an action's arguments in the order in which its creator takes them:
 * `takes<{ routeName: string; trackingId: string | null }>()('routeName', 'trackingId')`.
 */
export function takes<Fields extends object>() {
  return <const Names extends readonly (keyof Fields)[]>(
    ...names: Exclude<keyof Fields, Names[number]> extends never ? Names : never
  ): ActionArguments<Fields, Names> => ({ names })
}

/**
 * Names the one request that an action belongs to. A request action may carry it, and the action
 * that ends the request carries it back, so that whoever waits can tell its own answer from others.
 */
export interface RequestMeta {
  readonly requestId?: string
}

type ActionOf<Name extends string, Arguments> =
  Arguments extends ActionArguments<infer Fields, readonly PropertyKey[]>
    ? Readonly<Fields> & { readonly type: TypeName<Name>; readonly meta?: RequestMeta }
    : never

type CreatorOf<Name extends string, Arguments> =
  Arguments extends ActionArguments<infer Fields, infer Names>
    ? (...values: ArgumentList<Fields, Names>) => ActionOf<Name, Arguments>
    : never

export type Creators<Table> = {
  readonly [Name in keyof Table & string]: CreatorOf<Name, Table[Name]>
}

export type Types<Table> = {
  readonly [Name in keyof Table & string as TypeName<Name>]: TypeName<Name>
}

/** Makes the creators and the type table of a slice from the declaration of its actions. */
export function declareActions<const Table extends Record<string, AnyArguments>>(
  table: Table,
  /** Fields that every action gets at the moment it is made. */
  commonFields?: () => object,
): { creators: Creators<Table>; types: Types<Table> } {
  const creators: Record<string, unknown> = {}
  const types: Record<string, string> = {}
  for (const [name, { names }] of Object.entries(table)) {
    const type = typeName(name)
    types[type] = type
    creators[name] = (...values: unknown[]) => {
      const action: Record<PropertyKey, unknown> = { ...commonFields?.(), type }
      names.forEach((field, position) => (action[field] = values[position]))
      return action
    }
  }
  // Built from the same table as the types; the loop above is the proof that a cast has to stand for.
  return { creators, types } as { creators: Creators<Table>; types: Types<Table> }
}

type Handler<State, A> = (state: Readonly<State>, action: A) => Partial<State>

type Handlers<State, Table> = {
  readonly [Name in keyof Table & string]?: Handler<State, ActionOf<Name, Table[Name]>>
}

/** Rejects a key that the slice's state does not have; a plain `Partial<State>` result would let it pass. */
type OnlyKnownKeys<State, Table> = {
  readonly [Name in keyof Table]: Table[Name] extends (...args: never[]) => infer Changes
    ? Exclude<keyof Changes, keyof State> extends never
      ? unknown
      : { unknownKeys: Exclude<keyof Changes, keyof State> }
    : unknown
}

/**
 * Checks the handlers of one part of a slice against that part's state and actions, for a slice
 * whose handlers stand in several files: `handlersFor<PumpState>()(pumpActions, { ... })`.
 */
export function handlersFor<State extends object>() {
  return <Table extends Record<string, AnyArguments>, const H extends Handlers<State, Table>>(
    _actions: Table,
    handlers: H & OnlyKnownKeys<State, H>,
  ): H => handlers
}

/**
 * Makes a slice's reducer. A handler returns the keys it changes; they are merged one level deep
 * into a new state, and no handler ever removes a key. An action without a handler keeps the state.
 */
export function createSliceReducer<
  State extends object,
  Table extends Record<string, AnyArguments>,
>(initialState: State, _actions: { creators: Creators<Table> }) {
  return <const H extends Handlers<State, Table>>(handlers: H & OnlyKnownKeys<State, H>) => {
    const byType = new Map<string, Handler<State, never>>()
    for (const [name, handler] of Object.entries(handlers)) {
      byType.set(typeName(name), handler as Handler<State, never>)
    }
    return (state: State = initialState, action: Action): State => {
      const handler = byType.get(action.type)
      return handler ? { ...state, ...handler(state, action as never) } : state
    }
  }
}
