import ExpoModulesCore

/// Stands between the app and its widgets and the voice assistant.
public class ModuleWithEmitter: Module {
  public func definition() -> ModuleDefinition {
    Name("ModuleWithEmitter")

    Events(widgetClick, sessionConnect)

    OnStartObserving(widgetClick) { self.listen(to: widgetClick) }
    OnStopObserving(widgetClick) { Self.stopListening(to: widgetClick) }
    OnStartObserving(sessionConnect) { self.listen(to: sessionConnect) }
    OnStopObserving(sessionConnect) { Self.stopListening(to: sessionConnect) }

    OnDestroy {
      Self.stopListening(to: widgetClick)
      Self.stopListening(to: sessionConnect)
    }

    // Asynchronous, so that it runs after the start of a listening that was asked for before it.
    AsyncFunction("widgetInitialEvent") {
      DispatchQueue.main.async { Inbox.shared.deliverWidgetAction() }
    }

    Function("receiveWidgetData") { (json: String) in
      AppGroup.keepRecord(json)
    }

    Function("actionLink") { (type: String) -> String in
      return ActionLinks.link(for: type)
    }

    AsyncFunction("takeStartingShortcut") { () -> String? in
      return Inbox.shared.takeStartingShortcut()
    }.runOnQueue(.main)
  }

  private func listen(to event: String) {
    DispatchQueue.main.async { [weak self] in
      Inbox.shared.listeners[event] = { payload in self?.sendEvent(event, ["payload": payload]) }
      Inbox.shared.deliverCommands()
    }
  }

  private static func stopListening(to event: String) {
    DispatchQueue.main.async { Inbox.shared.listeners[event] = nil }
  }
}
