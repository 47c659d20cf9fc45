import { type ParametersOf, type RouteName, useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { findBaby } from '#/services/entries/findBaby'

/** Opens screens that are about a baby. Without one they give way to the screen that adds it. */
export function useBabyNavigation() {
  const navigation = useAppNavigation()
  const selected = useAppSelector(({ home }) => home.selected_baby)
  return async <Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>) => {
    if (await findBaby(selected)) navigation.navigate(name, ...parameters)
    else navigation.navigate('AddBabyScreen')
  }
}
