Pod::Spec.new do |s|
  s.name = 'TalvessaExtensions'
  s.version = '1.0.0'
  s.summary = 'Stands between the app and its widgets and voice commands'
  s.author = 'Lunova'
  s.homepage = 'https://docs.expo.dev/modules/'
  s.source = { git: '' }
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
end
