import { type ParametersOf, type RouteName, useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'

/** Opens screens that are about a baby. Without one they give way to the screen that adds it. */
export function useBabyNavigation() {
  const navigation = useAppNavigation()
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  return async <Name extends RouteName>(name: Name, ...parameters: ParametersOf<Name>) => {
    // The store's list won't do: every request for it empties it first.
    const hasBaby = selected !== undefined || (await getBabiesList()).length > 0
    if (hasBaby) navigation.navigate(name, ...parameters)
    else navigation.navigate('AddBabyScreen')
  }
}
