/**
 * Takes pictures of the gallery: `npx tsx dev/gallery/shoot.ts dialogs`, or one state alone by a part
 * of its name: `... dialogs offline`. Each file shows a page in light, dark, Arabic and with larger
 * text, side by side. The app is built into a folder of its own, so nothing else is disturbed.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import { type AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { extname, join } from 'node:path'

import { type Browser, chromium, type Page } from '@playwright/test'

import { findBrowser } from '../../e2e/browser'

const phone = { width: 390, height: 844 }

const looks = [
  { name: 'Light', query: '' },
  { name: 'Dark', query: '&theme=dark' },
  { name: 'Arabic', query: '&language=ar' },
  { name: 'Larger text', query: '&text=1.7' },
]

const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.wasm': 'application/wasm',
}

function build(folder: string) {
  execFileSync('npx', ['expo', 'export', '-p', 'web', '--dev', '--output-dir', folder], {
    stdio: ['ignore', 'ignore', 'inherit'],
  })
}

/** Serves the built app on a free port. */
async function serve(folder: string) {
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost')
    if (pathname === '/favicon.ico') return response.writeHead(204).end()
    const file = pathname === '/' ? '/index.html' : decodeURIComponent(pathname)
    try {
      const body = readFileSync(join(folder, file))
      const type = types[extname(file)] ?? 'application/octet-stream'
      response.writeHead(200, { 'content-type': type }).end(body)
    } catch {
      response.writeHead(404).end()
    }
  })
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve))
  const { port } = server.address() as AddressInfo
  return { server, origin: `http://localhost:${port}` }
}

/** A browser window that keeps one look; `log` says what went wrong on a page. */
async function openPhone(browser: Browser, log: (text: string) => void): Promise<Page> {
  const context = await browser.newContext({ viewport: phone, hasTouch: true, isMobile: true })
  // A development build looks for the tool that serves it.
  await context.routeWebSocket(/./, () => {})
  const page = await context.newPage()
  page.on('pageerror', (error) => log(error.message))
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) log(message.text())
  })
  return page
}

/** One page of the gallery, as high as its content where that is higher than the phone. */
async function picture(page: Page, address: string): Promise<Buffer> {
  await page.setViewportSize(phone)
  await page.goto(address)
  await page.getByTestId('page').waitFor({ timeout: 20_000 })
  const list = page.getByTestId('list')
  const height = (await list.isVisible()) ? (await list.boundingBox())?.height : undefined
  if (height && height > phone.height) {
    await page.setViewportSize({ ...phone, height: Math.ceil(height) })
  }
  await page.waitForTimeout(400)
  return page.screenshot()
}

/** Puts the pictures of one page side by side, each under the name of its look. */
async function sheet(browser: Browser, images: Buffer[], name: string): Promise<string> {
  const figures = images.map(
    (image, place) =>
      `<figure><figcaption>${looks[place]?.name}</figcaption>` +
      `<img src="data:image/png;base64,${image.toString('base64')}"></figure>`,
  )
  const page = await browser.newPage()
  await page.setContent(
    `<style>
      body { display: inline-flex; gap: 12px; margin: 0; background: #7a8ba0; font: 14px sans-serif }
      figure { margin: 0 } figcaption { color: white; margin: 6px } img { display: block }
    </style>${figures.join('')}`,
  )
  const path = join(tmpdir(), `gallery-${name}.png`)
  await page.locator('body').screenshot({ path })
  await page.close()
  return path
}

/** The states that need a page of their own, as the group's page lists them. */
async function statesOf(page: Page, address: string): Promise<string[]> {
  await page.goto(address)
  await page.getByTestId('list').waitFor()
  return page.getByRole('link').allTextContents()
}

async function main() {
  const [group = '', wanted = ''] = process.argv.slice(2)
  const folder = mkdtempSync(join(tmpdir(), 'gallery-build-'))
  try {
    build(folder)
    const { server, origin } = await serve(folder)
    const browser = await chromium.launch({ executablePath: findBrowser() })
    await shootGroup(browser, origin, group, wanted).finally(async () => {
      await browser.close()
      server.close()
    })
  } finally {
    rmSync(folder, { recursive: true })
  }
}

async function shootGroup(browser: Browser, origin: string, group: string, wanted: string) {
  const problems = new Set<string>()
  const phones = await Promise.all(
    looks.map(() => openPhone(browser, (text) => problems.add(text))),
  )
  const shoot = async (query: string, name: string) => {
    const images = await Promise.all(
      phones.map((page, place) => picture(page, `${origin}/?${query}${looks[place]?.query}`)),
    )
    return sheet(browser, images, name)
  }
  const page = `gallery=${group}`
  const states = phones[0] ? await statesOf(phones[0], `${origin}/?${page}`) : []
  if (!states.length) console.log(await shoot(page, group))
  for (const [state, name] of states.entries()) {
    if (!name.toLowerCase().includes(wanted.toLowerCase())) continue
    console.log(`${await shoot(`${page}&state=${state}`, `${group}-${state}`)}  ${name}`)
  }
  problems.forEach((text) => console.error(text))
}

void main()
