export { WidgetActions } from './WidgetActions'
export { WidgetDataHandler } from './WidgetDataHandler'
