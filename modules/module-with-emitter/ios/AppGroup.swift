import Foundation

/// What the app shares with its own extensions, and with no other app.
enum AppGroup {
  static let name = "group." + (Bundle.main.bundleIdentifier ?? "")
  static let values = UserDefaults(suiteName: name)
  static let folder = FileManager.default.containerURL(forSecurityApplicationGroupIdentifier: name)

  /// Keeps the newest record of each kind as JSON text, under "widget_records." and the record's type.
  /// Each stopwatch has its own, such as "widget_records.ongoing_session.sleep".
  static func keepRecord(_ json: String) {
    guard let record = try? JSONSerialization.jsonObject(with: Data(json.utf8)) as? [String: Any],
      let type = record["type"] as? String
    else { return }
    let stopwatch = (record["data"] as? [String: Any])?["type"] as? String
    let key = ["widget_records", type, stopwatch].compactMap { $0 }.joined(separator: ".")
    values?.set(json, forKey: key)
  }
}
