import { type Finding } from './findings'

/**
 * Measures the texts and targets of the screen in front, also those that are scrolled out of view.
 * It runs inside the page, so it can use nothing from outside its own body.
 */
export function measureLayout(): Finding[] {
  interface Box {
    left: number
    right: number
    top: number
    bottom: number
  }
  interface ShownText {
    element: Element
    name: string
    /** The letters of each line, without the font's space above and below them. */
    lines: Box[]
  }

  const smallestTarget = 44
  /** Pixels that rounding and slanted letters may take. */
  const tolerance = 1.5
  const axes = [
    { from: 'left', to: 'right', overflow: 'overflowX' },
    { from: 'top', to: 'bottom', overflow: 'overflowY' },
  ] as const
  const targetRoles = 'button link tab radio checkbox switch slider menuitem option'.split(' ')
  const targets = ['button, input, textarea', ...targetRoles.map((role) => `[role=${role}]`)].join()

  const findings: Finding[] = []
  const style = (element: Element) => getComputedStyle(element)
  const quote = (text: string | null) => `"${text?.replace(/\s+/g, ' ').trim().slice(0, 60)}"`
  const isShown = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true })
  const isFilled = (element: Element) => style(element).backgroundColor !== 'rgba(0, 0, 0, 0)'
  const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll'
  const outwards = (element: Element | null): Element[] =>
    element ? [element, ...outwards(element.parentElement)] : []
  const shared = (a: Box, b: Box): Box => ({
    left: Math.max(a.left, b.left),
    right: Math.min(a.right, b.right),
    top: Math.max(a.top, b.top),
    bottom: Math.min(a.bottom, b.bottom),
  })
  const hasArea = (box: Box) => axes.every(({ from, to }) => box[to] - box[from] > tolerance)
  const sticksOut = (inner: Box, outer: Box) =>
    axes.some(
      ({ from, to }) => outer[from] - inner[from] > tolerance || inner[to] - outer[to] > tolerance,
    )

  const front =
    [...document.querySelectorAll('[aria-modal=true]')].findLast(isShown) ?? document.body

  /** What its containers leave of an element's surroundings. Scrolling brings the rest into view. */
  function windowOf(element: Element, { afterScrolling }: { afterScrolling: boolean }): Box {
    const box = { left: -Infinity, right: Infinity, top: -Infinity, bottom: Infinity }
    for (const { from, to, overflow } of axes) {
      for (const container of outwards(element)) {
        if (afterScrolling && scrolls(style(container)[overflow])) break
        if (style(container)[overflow] === 'visible') continue
        box[from] = Math.max(box[from], container.getBoundingClientRect()[from])
        box[to] = Math.min(box[to], container.getBoundingClientRect()[to])
      }
    }
    return box
  }

  function rectanglesOf(node: Node, start = 0, end = node.textContent?.length ?? 0) {
    const range = new Range()
    range.setStart(node, start)
    range.setEnd(node, end)
    return [...range.getClientRects()].filter(({ width }) => width > 0)
  }

  function linesOf(node: Node, element: Element): Box[] {
    const reach = parseFloat(style(element).fontSize) * 0.36
    // Word by word, since a space at the end of a line may hang out of its box.
    return [...(node.textContent ?? '').matchAll(/\S+/g)].flatMap(({ 0: word, index }) =>
      rectanglesOf(node, index, index + word.length).map(({ left, right, top, height }) => {
        const middle = top + height / 2
        return { left, right, top: middle - reach, bottom: middle + reach }
      }),
    )
  }

  function splitWordOf(node: Node): string | undefined {
    const words = [...(node.textContent ?? '').matchAll(/[\p{sc=Latin}\p{sc=Arabic}\d]{2,}/gu)]
    return words.find(({ 0: word, index }) => {
      const [first, ...rest] = rectanglesOf(node, index, index + word.length)
      return first && rest.some(({ top }) => top > first.top + first.height / 2)
    })?.[0]
  }

  /** Whether the text leaves a box that one sees, or that one presses. */
  function spills({ element, lines }: ShownText): boolean {
    for (const container of outwards(element)) {
      const { position, overflowX, overflowY, borderTopWidth, borderBottomWidth } = style(container)
      if (scrolls(overflowX) || scrolls(overflowY)) return false
      const hasBorder = borderTopWidth !== '0px' || borderBottomWidth !== '0px'
      const isBox = isFilled(container) || hasBorder || container.matches(targets)
      const box = container.getBoundingClientRect()
      if (isBox && hasArea(box) && lines.some((line) => sticksOut(line, box))) return true
      // Such as a badge, which was put over the edge on purpose.
      if (position === 'absolute') return false
    }
    return false
  }

  /** Notes what is wrong with a text, and returns what can be seen of it. */
  function measureText(node: Node, element: Element): ShownText {
    const paragraph =
      outwards(element).find((outer) => style(outer).display !== 'inline') ?? element
    const name = quote(paragraph.textContent)
    const room = windowOf(element, { afterScrolling: true })
    const all = linesOf(node, element)
    const text = {
      element: paragraph,
      name,
      lines: all.map((line) => shared(line, room)).filter(hasArea),
    }
    // Wholly out of sight: the next page of a slider, or what lies behind a swipe row.
    if (text.lines.length === 0) return text

    const { textOverflow, webkitLineClamp } = style(paragraph)
    const isLimited = textOverflow === 'ellipsis' || webkitLineClamp !== 'none'
    const ownBox = paragraph.getBoundingClientRect()
    const kept = isLimited ? all.map((line) => shared(line, ownBox)).filter(hasArea) : all
    const isTooWide = paragraph.scrollWidth > paragraph.clientWidth
    if (isLimited && (isTooWide || all.some((line) => sticksOut(line, ownBox)))) {
      // A `FittedText` promises to show all of its words.
      findings.push({
        kind: element.matches('[data-fitted]') ? 'cut' : 'limited lines',
        what: name,
      })
    }
    if (kept.some((line) => sticksOut(line, room))) findings.push({ kind: 'cut', what: name })
    else if (spills(text)) findings.push({ kind: 'spills', what: name })
    const splitWord = splitWordOf(node)
    if (splitWord) findings.push({ kind: 'split word', what: quote(splitWord) })
    return text
  }

  const scrollerOf = (element: Element) =>
    outwards(element).find((outer) => axes.some(({ overflow }) => scrolls(style(outer)[overflow])))

  /** A text on a card of its own may float over another one. */
  function isOnOwnCard({ element }: ShownText, other: ShownText, place: Box): boolean {
    const own = outwards(element).filter((outer) => !outer.contains(other.element))
    return (
      own.some((outer) => style(outer).position === 'absolute') &&
      own.some((outer) => isFilled(outer) && !sticksOut(place, outer.getBoundingClientRect()))
    )
  }

  function collide(a: ShownText, b: ShownText): boolean {
    if (a.element === b.element) return false
    const places = a.lines.flatMap((line) => b.lines.map((other) => shared(line, other)))
    return places.filter(hasArea).some((place) => {
      const isInView = ({ element }: ShownText) =>
        hasArea(shared(place, windowOf(element, { afterScrolling: false })))
      const canMeet =
        scrollerOf(a.element) === scrollerOf(b.element) || (isInView(a) && isInView(b))
      return canMeet && !isOnOwnCard(a, b, place) && !isOnOwnCard(b, a, place)
    })
  }

  function measureTexts() {
    const texts: ShownText[] = []
    const walker = document.createTreeWalker(front, NodeFilter.SHOW_TEXT)
    for (let node = walker.nextNode(); node; node = walker.nextNode()) {
      const element = node.parentElement
      // Wheels and rulers show a part of their strip.
      const isSkipped = element?.closest('[role=slider], [inert], textarea')
      if (element && !isSkipped && isShown(element)) texts.push(measureText(node, element))
    }
    texts.forEach((text, place) => {
      for (const other of texts.slice(place + 1)) {
        if (!collide(text, other)) continue
        findings.push({ kind: 'collides', what: `${text.name} with ${other.name}` })
      }
    })
  }

  /** What was typed scrolls in its field; a placeholder doesn't. */
  function measurePlaceholders() {
    const pen = document.createElement('canvas').getContext('2d')
    for (const field of front.querySelectorAll('input')) {
      if (!pen || field.value || !isShown(field)) continue
      const { fontSize, fontFamily, fontWeight, paddingLeft, paddingRight } = style(field)
      pen.font = `${fontWeight} ${fontSize} ${fontFamily}`
      const room = field.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight)
      if (pen.measureText(field.placeholder).width > room + tolerance) {
        findings.push({ kind: 'cut', what: `placeholder ${quote(field.placeholder)}` })
      }
    }
  }

  function measureTargets() {
    for (const target of front.querySelectorAll(targets)) {
      // A link inside a sentence is as high as its line, and seven days have to fit into a row.
      const isExempt =
        style(target).display === 'inline' ||
        target.closest('[aria-hidden=true], [inert], [data-testid=calendar-day]')
      if (isExempt || !isShown(target)) continue
      // Either half of a switch takes the press for the whole.
      const pressed = target.closest('[data-testid=switch]') ?? target
      const { width, height } = pressed.getBoundingClientRect()
      if (width === 0 || Math.round(Math.min(width, height)) >= smallestTarget) continue
      const name = quote(target.ariaLabel ?? target.textContent)
      findings.push({
        kind: 'small target',
        what: `${name} ${Math.round(width)}×${Math.round(height)}`,
      })
    }
  }

  measureTexts()
  measurePlaceholders()
  measureTargets()
  return [...new Map(findings.map((found) => [found.kind + found.what, found])).values()]
}
