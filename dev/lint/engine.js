/** Built-ins that the compiler, the browser and Jest all accept, and that Hermes on the phones lacks. */
const { appCode, testCode } = require('./files')
const missing = require('./missingOnPhones.json')
const { renamed } = require('./renamed')

const message = "The phones' engine doesn't have it."

/**
 * An entry with only `property` bans that name on whatever object it is read from, since the rule
 * knows no types. With `object` too, it bans the name on that object alone: `Object.groupBy([],
 * String)` is found this way. The `Intl` entry works the other way round and bans all but the
 * names in `intlExcept`.
 */
const properties = [
  ...missing.methods.map((property) => ({ property })),
  ...Object.entries(missing.statics).flatMap(([object, names]) =>
    names.map((property) => ({ object, property })),
  ),
  { object: 'Intl', allowProperties: missing.intlExcept },
].map((property) => ({ ...property, message }))

const globals = missing.globals.map((name) => ({ name, message }))

/**
 * The selector sees syntax, not types, so it matches a method taken straight from a call such as
 * `new Map().values().map(String)`. `Object.values({}).map(String)` has the same shape but returns
 * an array, hence the exception for `Object`.
 */
const iteratorMethods = {
  selector:
    `MemberExpression[property.name=/^(${missing.iteratorMethods.join('|')})$/]` +
    '[object.callee.property.name=/^(entries|keys|matchAll|values)$/][object.callee.object.name!="Object"]',
  message: "Iterators have no such methods in the phones' engine: spread it into an array first.",
}

const rules = renamed({
  properties: 'no-restricted-properties',
  globals: 'no-restricted-globals',
  iterators: 'no-restricted-syntax',
})

module.exports = [
  {
    files: appCode,
    ignores: ['**/*.web.*', ...testCode],
    plugins: { engine: { rules } },
    rules: {
      'engine/properties': ['error', ...properties],
      'engine/globals': ['error', ...globals],
      'engine/iterators': ['error', iteratorMethods],
    },
  },
]
