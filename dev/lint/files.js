/** Code that only tests run. */
const testCode = [
  '**/*.test.*',
  '**/*.test-twin.*',
  'App/testing/**',
  'App/services/testApp.ts',
  'App/family/testScreens.ts',
]

module.exports = { appCode: ['App/**/*.{ts,tsx}', 'index.ts'], testCode }
