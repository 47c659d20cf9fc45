/** The simulated pumps of the local server: one of each model, all switched off at first. */
import { type IncomingMessage } from 'node:http'
import { type Duplex } from 'node:stream'

import { WebSocketServer } from 'ws'

import { type Store } from '../server/store'
import { Central } from './Central'
import { type ModelKey } from './models'
import { panelRoutes } from './panel'
import { Pump } from './Pump'
import { serveCentral } from './socket'

export function startPumps(store: Store) {
  const pumps: Record<ModelKey, Pump> = {
    Verdane: new Pump('Verdane'),
    CalyraPliva: new Pump('CalyraPliva'),
    Handsfree: new Pump('Handsfree'),
    OrrinTavlo: new Pump('OrrinTavlo'),
    OrrinTavloHF: new Pump('OrrinTavloHF'),
    UnaroHandsfree: new Pump('UnaroHandsfree'),
    BivraHandsfree: new Pump('BivraHandsfree'),
  }
  const all = Object.values(pumps)
  // The server's records outlive its pumps, which must not count from the beginning again.
  for (const { pumpId, pumpRecordId = -1 } of store.all('trackings')) {
    const pump = pumpId ? all.find((candidate) => candidate.pumpId === pumpId) : undefined
    if (pump) pump.nextIndex = Math.max(pump.nextIndex, pumpRecordId + 1)
  }

  /** Time passes by itself only for pumps that the panel was used on: a test says when it does. */
  const inRealTime = new Set<Pump>()
  const ticker = setInterval(() => inRealTime.forEach((pump) => pump.pass(1)), 1000).unref()
  const sockets = new WebSocketServer({ noServer: true })

  return {
    pumps,
    routes: panelRoutes(pumps, (pump) => inRealTime.add(pump)),
    accept(request: IncomingMessage, stream: Duplex, head: Buffer) {
      const os = request.url?.endsWith('os=ios') ? 'ios' : 'android'
      sockets.handleUpgrade(request, stream, head, (socket) =>
        serveCentral(socket, new Central(all, os)),
      )
    },
    close() {
      clearInterval(ticker)
      sockets.clients.forEach((socket) => socket.terminate())
    },
  }
}
