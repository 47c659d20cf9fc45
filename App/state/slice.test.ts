import { createSliceReducer, declareActions, handlersFor, noArguments, takes } from './slice'

interface Probe {
  count: number
  route?: string
}

const initial: Probe = { count: 1 }

const actions = declareActions({
  loadHomeScreen: noArguments,
  sessionNavigation: takes<{ routeName: string; trackingId: string | null }>()(
    'routeName',
    'trackingId',
  ),
  remark: takes<{ note?: string }>()('note'),
})

test('an action carries its type and its arguments by name', () => {
  expect(actions.types.SESSION_NAVIGATION).toBe('SESSION_NAVIGATION')
  expect(actions.creators.loadHomeScreen()).toEqual({ type: 'LOAD_HOME_SCREEN' })
  expect(actions.creators.sessionNavigation('StatsScreen', null)).toEqual({
    type: 'SESSION_NAVIGATION',
    routeName: 'StatsScreen',
    trackingId: null,
  })
})

test('a handler changes the keys it names and an unhandled action keeps the very same state', () => {
  const reducer = createSliceReducer(
    initial,
    actions,
  )({ sessionNavigation: (state, { routeName }) => ({ route: routeName }) })
  const state = reducer(undefined, actions.creators.sessionNavigation('StatsScreen', 'a'))
  expect(state).toEqual({ count: 1, route: 'StatsScreen' })
  expect(reducer(state, actions.creators.remark())).toBe(state)
})

test('mistakes in a declaration do not compile', () => {
  // @ts-expect-error an argument is missing
  actions.creators.sessionNavigation('StatsScreen')
  // @ts-expect-error an argument has the wrong type
  actions.creators.sessionNavigation(1, null)
  // @ts-expect-error a declared field has no place in the order
  takes<{ a: string; b: string }>()('a')
  const declare = createSliceReducer(initial, actions)
  // @ts-expect-error the slice has no such key
  declare({ loadHomeScreen: () => ({ rout: 'x' }) })
  // @ts-expect-error the action has no such field
  declare({ sessionNavigation: (state, { name }) => ({ route: name }) })
  // @ts-expect-error there is no such action
  declare({ loadHome: () => ({ count: 2 }) })
  // @ts-expect-error nor has a part of a slice
  handlersFor<Probe>()({ loadHomeScreen: noArguments }, { loadHomeScreen: () => ({ rout: 'x' }) })
})
