export { MyBabyScreen } from './MyBabyScreen'
export { BottomTabComponent } from './tabBar/BottomTabComponent'
export { useStoredBabies } from './babyCard/useStoredBabies'
