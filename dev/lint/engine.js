/** Built-ins that the compiler, the browser and Jest all accept, and that Hermes on the phones lacks. */
const { appCode, testCode } = require('./files')
const { renamed } = require('./renamed')

const message = "The phones' engine doesn't have it."

const properties = [
  { property: 'toSorted' },
  { property: 'throwIfAborted' },
  { object: 'Object', property: 'groupBy' },
  { object: 'Map', property: 'groupBy' },
  { object: 'Array', property: 'fromAsync' },
  { object: 'Intl', allowProperties: ['Collator', 'DateTimeFormat', 'NumberFormat'] },
].map((property) => ({ ...property, message }))

const globals = ['crypto', 'Iterator', 'WebAssembly', 'Worker'].map((name) => ({ name, message }))

const iteratorMethods = {
  selector:
    'MemberExpression[property.name=/^(drop|every|filter|find|flatMap|forEach|map|reduce|some|take|toArray)$/]' +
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
