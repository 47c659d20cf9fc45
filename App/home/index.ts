export { MyBabyScreen } from './MyBabyScreen'
export { BottomTabComponent } from './tabBar/BottomTabComponent'
