Pod::Spec.new do |s|
  s.name = 'LastCrash'
  s.version = '1.0.0'
  s.summary = 'Notes which exception of the system ended the app'
  s.author = 'Lunova'
  s.homepage = 'https://docs.expo.dev/modules/'
  s.source = { git: '' }
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
end
