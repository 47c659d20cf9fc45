/**
 * The Chromium that the browser journeys run in: the one named by the setting CHROMIUM, the one on
 * PATH, or the test tool's own. Run as a command, it installs one when there is none, and a
 * Japanese typeface too.
 */
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { basename, delimiter, join } from 'node:path'

import { chromium } from '@playwright/test'

/** The engine without a window around it comes first: it starts and draws much faster. */
const withoutWindow = 'chromium-headless-shell'
const names = [
  withoutWindow,
  'chromium',
  'chromium-browser',
  'google-chrome-stable',
  'google-chrome',
]

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

export function findBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders: string[] = (process.env.PATH ?? '').split(delimiter)
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  const own = chromium.executablePath()
  return onPath.find(isExecutable) ?? (existsSync(own) ? own : undefined)
}

const run = (command: string, ...args: string[]) =>
  spawnSync(command, args, { stdio: 'inherit' }).status === 0

function installPackage(name: string): boolean {
  const canInstall = process.getuid?.() === 0 && isExecutable('/usr/bin/apt-get')
  return canInstall && run('apt-get', 'update') && run('apt-get', 'install', '-y', name)
}

function installBrowser(): boolean {
  return run('npx', 'playwright', 'install', 'chromium') || installPackage(withoutWindow)
}

/** The app packages none, as phones have their own. So do macOS and Windows. */
function lacksJapaneseTypeface(): boolean {
  return process.platform === 'linux' && !spawnSync('fc-list', [':lang=ja']).stdout?.length
}

if (basename(process.argv[1] ?? '', '.ts') === 'browser') {
  if (!findBrowser()) installBrowser()
  if (!findBrowser()) {
    console.error(
      'The browser journeys need Chromium: install it, or name its program in CHROMIUM.',
    )
    process.exit(1)
  }
  if (lacksJapaneseTypeface() && !installPackage('fonts-noto-cjk')) {
    console.warn('There is no Japanese typeface: the journeys will measure boxes in its place.')
  }
}
