/** Widgets, launcher shortcuts and watches. The phone has the widget on its home screen, and a watch. */
import { accepts, expoModule, type Play, resolves, sendsEvents, turboModule } from './played'

function iosWidgets() {
  const activities = new Set<LiveActivity>()

  class LiveActivity {
    async update() {}
    async end() {
      activities.delete(this)
    }
  }

  /** The extension runs a view from its text, which the bundler makes of a function marked 'widget'. */
  class Drawn {
    constructor(name: string, view: unknown) {
      if (typeof view !== 'string') throw new Error(`The view of ${name} is not given as text`)
    }
  }

  class Widget extends Drawn {
    updateTimeline() {}
  }

  class LiveActivityFactory extends Drawn {
    start() {
      const activity = new LiveActivity()
      activities.add(activity)
      return activity
    }
    getInstances() {
      return [...activities]
    }
  }

  return { Widget, LiveActivityFactory }
}

export const extensions: Play = () => [
  expoModule('module-with-emitter', 'ModuleWithEmitter', {
    ...accepts('saveWidgetData', 'receiveWidgetData'),
    ...resolves('widgetInitialEvent', 'showStopwatches'),
    actionLink: (type: string) => `talvessa-widget://action?type=${type}`,
    takeStartingShortcut: async () => null,
  }),
  expoModule('expo-quick-actions', 'ExpoQuickActions', resolves('setItems')),
  turboModule('react-native-android-widget', 'AndroidWidget', {
    getWidgetInfo: async (widgetName: string) => [{ widgetName, widgetId: 1 }],
    ...accepts('drawWidgetById'),
  }),
  expoModule('expo-widgets', 'ExpoWidgets', iosWidgets()),
  expoModule('@expo/ui', 'ExpoUI'),
  expoModule('wear-connectivity', 'AndroidWearConnectivity', resolves('sendMessage')),
  turboModule('react-native-watch-connectivity', 'WatchConnectivity', {
    ...sendsEvents,
    ...resolves('sendMessage'),
    getReachability: async () => true,
    getQueuedUserInfo: async () => ({}),
  }),
]
