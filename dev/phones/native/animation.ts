/** Animations end at once. What the animation library sends to its second thread doesn't run. */
import { accepts, type Callback, coreModule, type Play, sendsEvents, turboModule } from './played'

/**
 * An empty object takes the place of whatever the library would keep on its native side, and
 * nothing here looks into it.
 */
const handle = () => ({})

const serializables = [
  ...['Null', 'Undefined', 'Boolean', 'Number', 'String', 'RegExp', 'Object', 'Array', 'Set'],
  ...['Map', 'Worklet', 'NonWorkletFunction', 'Initializer', 'HostObject'],
]

/**
 * Each kind becomes a method of its own: "Null" gives createSerializableNull.
 */
const worklets = {
  ...Object.fromEntries(serializables.map((kind) => [`createSerializable${kind}`, handle])),
  createShareable: handle,
  createSynchronizable: handle,
  getUIRuntimeHolder: handle,
  getUISchedulerHolder: handle,
  getStaticFeatureFlag: () => false,
  ...accepts('loadUnpackers', 'setDynamicFeatureFlag', 'runOnUISync', 'scheduleOnUI'),
  ...accepts('synchronizableGetBlocking'),
}

const reanimated = {
  // True for this one flag and false for any other name.
  getStaticFeatureFlag: (name: string) => name === 'USE_SYNCHRONIZABLE_FOR_MUTABLES',
  ...accepts('setDynamicFeatureFlag', 'registerEventHandler', 'unregisterEventHandler'),
  ...accepts('configureLayoutAnimationBatch', 'setShouldAnimateExitingForTag'),
  ...accepts('setViewStyle', 'markNodeAsRemovable', 'unmarkNodeAsRemovable'),
  ...accepts('registerCSSKeyframes', 'unregisterCSSKeyframes', 'applyCSSAnimations'),
  ...accepts('unregisterCSSAnimations', 'runCSSTransition', 'unregisterCSSTransition'),
}

export const animation: Play = ({ os, bridge, globals }) => {
  // The proxy becomes a global only when the library calls installTurboModule, not when the
  // modules are set up. `true` tells the library that this has worked.
  const installs = (name: string, proxy: object) => ({
    installTurboModule() {
      globals[name] = bridge.toApp(proxy, name)
      return true
    },
  })
  return [
    turboModule('react-native-worklets', 'WorkletsModule', {
      ...installs('__workletsModuleProxy', worklets),
      ...accepts('start'),
    }),
    turboModule('react-native-reanimated', 'ReanimatedModule', {
      ...installs('__reanimatedModuleProxy', reanimated),
    }),
    coreModule(os === 'ios' ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule', {
      ...sendsEvents,
      ...accepts('startOperationBatch', 'finishOperationBatch'),
      ...accepts('createAnimatedNode', 'dropAnimatedNode', 'setAnimatedNodeValue', 'getValue'),
      ...accepts('connectAnimatedNodes', 'disconnectAnimatedNodes', 'restoreDefaultValues'),
      ...accepts('connectAnimatedNodeToView', 'disconnectAnimatedNodeFromView', 'stopAnimation'),
      ...accepts('addAnimatedEventToView', 'removeAnimatedEventFromView'),
      ...accepts('startListeningToAnimatedNodeValue', 'stopListeningToAnimatedNodeValue'),
      startAnimatingNode(
        _id: number,
        _node: number,
        config: { iterations?: number },
        done: Callback,
      ) {
        // With -1 iterations an animation repeats for ever, so its callback must not hear of an
        // end. Any other, also one that gives no number, is reported as finished at once, without
        // steps in between.
        const isEndless = config.iterations === -1
        if (!isEndless) bridge.callBack(done, { finished: true })
      },
    }),
  ]
}
