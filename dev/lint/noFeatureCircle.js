/**
 * Finds features that import each other, directly or through others. `import/no-cycle` would not:
 * it follows single files, and two features can depend on each other without any file doing so.
 */
const { readdirSync, readFileSync } = require('node:fs')
const { dirname, join, relative, resolve, sep } = require('node:path')

const { preProcessFile } = require('typescript')

const app = resolve('App')

const folderOf = (file) => relative(app, file).split(sep)[0]

function importedFolder(file, specifier) {
  if (specifier.startsWith('#/')) return specifier.split('/')[1]
  return specifier.startsWith('.') ? folderOf(resolve(dirname(file), specifier)) : undefined
}

const importsOf = (file, text) => preProcessFile(text, true, true).importedFiles

function foldersUsedBy(feature) {
  const files = readdirSync(join(app, feature), { recursive: true })
    .filter((name) => /(?<!\.test)\.tsx?$/.test(name))
    .map((name) => join(app, feature, name))
  return new Set(
    files.flatMap((file) =>
      importsOf(file, readFileSync(file, 'utf8')).map(({ fileName }) =>
        importedFolder(file, fileName),
      ),
    ),
  )
}

exports.noFeatureCircle = (features) => {
  /** The features on a way of imports from one to the other, both included. */
  function findWay(from, to, seen = new Set()) {
    if (from === to) return [to]
    if (!features.includes(from) || seen.has(from)) return undefined
    seen.add(from)
    for (const next of foldersUsedBy(from)) {
      const rest = findWay(next, to, seen)
      if (rest) return [from, ...rest]
    }
    return undefined
  }

  return {
    meta: {
      type: 'problem',
      messages: {
        circle: 'Features import each other: {{circle}}. Move what they share into a layer below.',
      },
    },
    create: ({ filename, sourceCode, report }) => ({
      Program() {
        const own = folderOf(filename)
        if (!features.includes(own)) return
        for (const { fileName, pos } of importsOf(filename, sourceCode.text)) {
          const other = importedFolder(filename, fileName)
          const way = other !== own && findWay(other, own)
          if (!way) continue
          const circle = [own, ...way].join(' > ')
          report({ loc: sourceCode.getLocFromIndex(pos), messageId: 'circle', data: { circle } })
        }
      },
    }),
  }
}
