import Foundation

let widgetClick = "onWidgetClick"
let sessionConnect = "onSessionConnect"

/// Long enough for the app to start; a command that nobody heard by then is not carried out later.
private let commandLife: TimeInterval = 30

/// What reaches the app from outside. It waits while nobody listens, and is delivered once.
/// To be used on the main thread.
///
/// A voice extension writes each command, atomically, as a JSON file into the folder "Commands" of the
/// app group, and posts the Darwin notification "<app group>.command". Any app can post that, but only
/// the app's own extensions can write there.
final class Inbox {
  static let shared = Inbox()

  var listeners: [String: (Any) -> Void] = [:]
  private var waitingAction: String?
  private var startingShortcut: String?
  private var isStarted = false

  private init() {
    CFNotificationCenterAddObserver(
      CFNotificationCenterGetDarwinNotifyCenter(),
      nil,
      { _, _, _, _, _ in DispatchQueue.main.async { Inbox.shared.deliverCommands() } },
      "\(AppGroup.name).command" as CFString,
      nil,
      .deliverImmediately
    )
  }

  /// A new action replaces one that is still waiting.
  func postWidgetAction(_ type: String) {
    waitingAction = type
    deliverWidgetAction()
  }

  func deliverWidgetAction() {
    guard let listener = listeners[widgetClick], let type = waitingAction else { return }
    waitingAction = nil
    listener(["type": type])
  }

  func deliverCommands() {
    guard let listener = listeners[sessionConnect],
      let folder = AppGroup.folder?.appendingPathComponent("Commands"),
      let files = try? FileManager.default.contentsOfDirectory(
        at: folder, includingPropertiesForKeys: [.creationDateKey])
    else { return }

    let commands = files.filter { $0.pathExtension == "json" }.map { file in
      (file: file, date: (try? file.resourceValues(forKeys: [.creationDateKey]))?.creationDate ?? .distantPast)
    }
    for command in commands.sorted(by: { $0.date < $1.date }) {
      let text = try? String(contentsOf: command.file, encoding: .utf8)
      guard (try? FileManager.default.removeItem(at: command.file)) != nil else { continue }
      if let text, Date().timeIntervalSince(command.date) < commandLife { listener(text) }
    }
  }

  /// Once the app has asked, it hears of presses from the library of the shortcuts.
  func noteShortcut(_ type: String) {
    if !isStarted { startingShortcut = type }
  }

  func takeStartingShortcut() -> String? {
    defer { startingShortcut = nil }
    isStarted = true
    return startingShortcut
  }
}
