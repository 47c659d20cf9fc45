const { builtinRules } = require('eslint/use-at-your-own-risk')

/**
 * Rules of ESLint under names of their own. Two blocks that set the same rule replace each other's
 * options; under two names both hold, and a finding says which promise was broken.
 */
exports.renamed = (names) =>
  Object.fromEntries(Object.entries(names).map(([name, rule]) => [name, builtinRules.get(rule)]))
