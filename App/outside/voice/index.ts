export { SiriComponent } from './SiriComponent'
