/** In the browser the panel "/dev/outside" plays the extensions. */
import { isIos } from '#/platform/os'

import { onPanelMessage, recordIn, showOnPanel } from '../standIns/outsidePanel'

import { playedModule } from './playedModule'

export type * from './types'

const { module, emit } = playedModule((record) => showOnPanel('widget', record))

onPanelMessage('widget', (text) => emit('onWidgetClick', isIos ? recordIn(text) : text))
onPanelMessage('voice', (text) => emit('onSessionConnect', text))
onPanelMessage('file', (path) => emit('onShareClick', path))

export const ModuleWithEmitter = module
