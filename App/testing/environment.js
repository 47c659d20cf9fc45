/** React Native's environment for Jest. This file runs in the worker itself, outside the tests' sandbox. */

// Node takes so long to give back a large heap that Jest would suspect the tests of a leak. This is
// reached only when nothing is left open, so a real leak is still reported.
if (process.send) process.once('beforeExit', () => process.exit())

module.exports = require(require('jest-expo/jest-preset').testEnvironment)
