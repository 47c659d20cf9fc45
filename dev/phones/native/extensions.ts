/** Widgets, launcher shortcuts and watches. The phone has the widget on its home screen, and a watch. */
import {
  accepts,
  type Device,
  expoModule,
  type Play,
  resolves,
  sendsEvents,
  turboModule,
} from './played'

/** What iOS stores for a widget or sends to a watch can't hold a null. */
function checkPropertyList({ fault }: Device, value: object) {
  JSON.stringify(value, (key, member) => {
    if (member === null) fault(`iOS can't pass on the null in "${key}".`)
    return member
  })
}

function iosWidgets(device: Device) {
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
    updateTimeline(entries: object[]) {
      checkPropertyList(device, entries)
    }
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

export const extensions: Play = (device) => [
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
  expoModule('expo-widgets', 'ExpoWidgets', iosWidgets(device)),
  expoModule('@expo/ui', 'ExpoUI'),
  expoModule('wear-connectivity', 'AndroidWearConnectivity', resolves('sendMessage')),
  turboModule('react-native-watch-connectivity', 'WatchConnectivity', {
    ...sendsEvents,
    sendMessage: async (message: object) => checkPropertyList(device, message),
    replyToMessageWithId: (_id: string, message: object) => checkPropertyList(device, message),
    getReachability: async () => true,
    getQueuedUserInfo: async () => ({}),
  }),
]
