/**
 * Without its `await`, a step can fail unheard, and the next one begins too early: unsent entries would be
 * cleared before they are set aside. Where nothing needs to wait, `void` says so.
 */
const { appCode, testCode } = require('./files')

module.exports = {
  files: appCode,
  ignores: testCode,
  languageOptions: { parserOptions: { projectService: true } },
  rules: { '@typescript-eslint/no-floating-promises': 'error' },
}
