/** Code that only tests run. */
const testCode = ['**/*.test.*', '**/*.test-twin.*', 'App/testing/**', 'App/services/testApp.ts']

module.exports = { appCode: ['App/**/*.{ts,tsx}', 'index.ts'], testCode }
