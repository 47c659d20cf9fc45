export { ignoreNextClick as afterSwipe } from '#/platform/standIns/ignoreNextClick'
