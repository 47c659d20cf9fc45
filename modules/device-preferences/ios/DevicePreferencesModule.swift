import ExpoModulesCore

/// Values that the widget, the watch and the voice assistant read as well. They share them with the
/// app through its app group, which every such target has to name among its entitlements.
public class DevicePreferencesModule: Module {
  private let values = UserDefaults(suiteName: "group." + (Bundle.main.bundleIdentifier ?? ""))

  public func definition() -> ModuleDefinition {
    Name("DevicePreferences")

    AsyncFunction("get") { (key: String) -> String? in
      return self.values?.string(forKey: key)
    }

    AsyncFunction("set") { (key: String, value: String) in
      self.values?.set(value, forKey: key)
    }

    AsyncFunction("clear") { (key: String) in
      self.values?.removeObject(forKey: key)
    }
  }
}
