import { useEffect, useState } from 'react'

import { packagedFiles } from '#/platform/packagedFiles'
import { fontFiles } from '#/shell/theme/fontFiles'

let knownRule: string | undefined

async function readRule(): Promise<string> {
  const font = await packagedFiles.readAsBase64(fontFiles['FuturaSBLunova-Book'])
  knownRule = `@font-face { font-family: BYekan; src: url(data:font/ttf;base64,${font}) }`
  return knownRule
}

/**
 * The style rule that gives a web view's page the app's typeface, as the family "BYekan". The font
 * is inside the rule, since a web view reads no files. Undefined while it is read, empty if that fails.
 */
export function usePageFont(): string | undefined {
  const [rule, setRule] = useState(knownRule)
  useEffect(() => {
    if (rule === undefined) readRule().then(setRule, () => setRule(''))
  }, [rule])
  return rule
}
