import Foundation

/// A widget reaches the app by a link, and any app can send a link. So these carry a key that is made
/// on this phone and that only the app's own widgets are given.
enum ActionLinks {
  private static let key: String = {
    if let key = AppGroup.values?.string(forKey: "action_link_key") { return key }
    let key = UUID().uuidString
    AppGroup.values?.set(key, forKey: "action_link_key")
    return key
  }()

  static func link(for type: String) -> String {
    var link = URLComponents()
    link.scheme = "talvessa"
    link.host = "widget"
    link.queryItems = [URLQueryItem(name: "key", value: key), URLQueryItem(name: "type", value: type)]
    return link.string ?? ""
  }

  /// Nil for a link that this app didn't make.
  static func actionType(of url: URL) -> String? {
    let items = URLComponents(url: url, resolvingAgainstBaseURL: false)?.queryItems ?? []
    guard items.contains(URLQueryItem(name: "key", value: key)) else { return nil }
    return items.first { $0.name == "type" }?.value
  }
}
