import { playedModule } from './playedModule'
import { type AndroidWidgetData, type IosWidgetData } from './types'

export type * from './types'

/** Every record that the widget has been given so far. */
export const widgetRecords: (AndroidWidgetData | IosWidgetData)[] = []

export const { module: ModuleWithEmitter, emit: emitFromExtension } = playedModule((record) =>
  widgetRecords.push(record),
)
