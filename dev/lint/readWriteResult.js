/**
 * The named writes of App/storage resolve to a `Failure` instead of rejecting. This rule objects to a
 * call that drops that result. It finds the writes by their return type, as written in the source.
 */
const { readdirSync, readFileSync } = require('node:fs')
const { dirname, join } = require('node:path')

const { appCode } = require('./files')

const storage = join(dirname(require.resolve('../../package.json')), 'App', 'storage')
const declaration =
  /export (?:async )?function (\w+)(?:(?!\bfunction\b)[^])*?\): Promise<Failure\b/g

const writes = new Set(
  readdirSync(storage)
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => [...readFileSync(join(storage, file), 'utf8').matchAll(declaration)])
    .map(([, name]) => name),
)

function isDropped(node) {
  const { parent } = node
  if (parent.type === 'ExpressionStatement' || parent.operator === 'void') return true
  const passesItOn =
    parent.type === 'AwaitExpression' ||
    parent.right === node ||
    (parent.type === 'ConditionalExpression' && parent.test !== node)
  return passesItOn && parent.type !== 'AssignmentExpression' && isDropped(parent)
}

const rule = {
  meta: {
    type: 'problem',
    messages: {
      dropped:
        '{{name}} resolves to a Failure: read it, or wrap the call in orThrow or bestEffort.',
    },
  },
  create: (context) => ({
    CallExpression(node) {
      const { name } = node.callee
      if (writes.has(name) && isDropped(node)) {
        context.report({ node, messageId: 'dropped', data: { name } })
      }
    },
  }),
}

module.exports = {
  files: appCode,
  ignores: ['**/*.test.*'],
  plugins: { storage: { rules: { 'read-write-result': rule } } },
  rules: { 'storage/read-write-result': 'error' },
}
