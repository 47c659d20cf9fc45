import { nativeModule } from './nativeModule'
import { type Extensions } from './types'

export type * from './types'

export const ModuleWithEmitter: Extensions = {
  widgetInitialEvent: () => void nativeModule.widgetInitialEvent(),
  saveWidgetData: (data) => nativeModule.saveWidgetData(JSON.stringify(data)),
  receiveWidgetData: (data) => nativeModule.receiveWidgetData(JSON.stringify(data)),
  addListener(event, listener) {
    const subscription = nativeModule.addListener(event, ({ payload }) => listener(payload))
    return () => subscription.remove()
  },
}
