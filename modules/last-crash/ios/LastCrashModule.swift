import ExpoModulesCore

private let entry = "lastCrash"
private var isListening = false
private var systemHandler: (@convention(c) (NSException) -> Void)?

/// Notes the exception that ends the app, for the next start to report. The system deals with it as ever.
public class LastCrashModule: Module {
  public func definition() -> ModuleDefinition {
    Name("LastCrash")

    OnCreate {
      // The module is made again when the app's logic restarts.
      if isListening { return }
      isListening = true
      systemHandler = NSGetUncaughtExceptionHandler()
      NSSetUncaughtExceptionHandler { exception in
        let text = "\(exception.name.rawValue): \(exception.reason ?? "")"
        UserDefaults.standard.set(text, forKey: entry)
        UserDefaults.standard.synchronize()
        systemHandler?(exception)
      }
    }

    AsyncFunction("take") { () -> String? in
      let text = UserDefaults.standard.string(forKey: entry)
      UserDefaults.standard.removeObject(forKey: entry)
      return text
    }
  }
}
