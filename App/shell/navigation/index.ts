export { type AppNavigation, useAppNavigation, useAppRoute } from './hooks'
export { readLastTab, rememberTab } from './lastTab'
export { NavigationRoot } from './NavigationRoot'
export { NavigationService } from './NavigationService'
export {
  type AppRoutes,
  type AppScreens,
  type AuthRoutes,
  type ParametersOf,
  type RouteName,
  type Routes,
  type SpokenMilk,
  type TabName,
  type TabRoutes,
  tabs,
  type TabScreens,
} from './routes'
