import ExpoModulesCore
import UIKit

/// Hears how the app is opened, also before the app's logic runs.
public class OpeningSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ app: UIApplication, open url: URL, options: [UIApplication.OpenURLOptionsKey: Any] = [:]
  ) -> Bool {
    guard let type = ActionLinks.actionType(of: url) else { return false }
    Inbox.shared.postWidgetAction(type)
    return true
  }

  /// In an app that starts by scenes, the library of the shortcuts misses the one that started it.
  public func application(
    _ application: UIApplication,
    performActionFor shortcutItem: UIApplicationShortcutItem,
    completionHandler: @escaping (Bool) -> Void
  ) {
    Inbox.shared.noteShortcut(shortcutItem.type)
    completionHandler(true)
  }

  /// A suspended app hears no notification of a command.
  public func applicationDidBecomeActive(_ application: UIApplication) {
    Inbox.shared.deliverCommands()
  }
}
