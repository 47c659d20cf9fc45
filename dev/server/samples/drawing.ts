/** Draws small calm landscapes, so that samples and articles have pictures without any file. */
import { crc32, deflateSync } from 'node:zlib'

import { createRandom } from './random'

/**
 * Paints a landscape pixel by pixel and packs it as a PNG file. The scene number selects the
 * palette and starts the random source that places the sun and shapes the hills. Each finished
 * file stays in a map under its scene and size, so that a repeated request doesn't draw again.
 */
type Colour = readonly [red: number, green: number, blue: number]

/** Sky above, sky below, sun or moon, then the hills from far to near. */
type Palette = readonly [Colour, Colour, Colour, Colour, Colour, Colour]
const palettes: readonly [Palette, ...Palette[]] = [
  [
    [253, 232, 205],
    [255, 247, 232],
    [254, 205, 0],
    [244, 206, 176],
    [226, 170, 148],
    [176, 124, 120],
  ],
  [
    [196, 224, 236],
    [240, 248, 246],
    [255, 244, 214],
    [176, 210, 206],
    [130, 178, 172],
    [86, 136, 134],
  ],
  [
    [38, 44, 84],
    [104, 98, 146],
    [250, 240, 214],
    [84, 82, 130],
    [60, 60, 104],
    [38, 40, 76],
  ],
  [
    [226, 212, 238],
    [253, 236, 236],
    [255, 255, 255],
    [214, 190, 220],
    [180, 152, 196],
    [136, 112, 160],
  ],
  [
    [250, 214, 196],
    [255, 240, 214],
    [240, 128, 100],
    [238, 184, 160],
    [206, 140, 130],
    [150, 98, 106],
  ],
]

/**
 * A PNG chunk is length, name, data and checksum. The length counts the data alone, while the
 * checksum covers name and data.
 */
function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(crc32(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

/**
 * Grows by one file for each scene and size and is never emptied. Callers receive the kept buffer
 * itself, so they must not write into it.
 */
const drawn = new Map<string, Buffer>()

/** A PNG file. */
export function drawScene(scene: number, width = 480, height = 480): Buffer {
  const key = `${scene} ${width} ${height}`
  const file = drawn.get(key) ?? draw(scene, width, height)
  drawn.set(key, file)
  return file
}

function draw(scene: number, width: number, height: number): Buffer {
  const random = createRandom(scene * 7919)
  const [above, below, light, ...hillColours] = palettes[scene % palettes.length] ?? palettes[0]
  const sun = { x: random.between(0.2, 0.8), y: random.between(0.18, 0.38), size: 0.09 }
  const hills = hillColours.map((colour, index) => {
    const [wave, start] = [random.between(3, 6), random.between(0, 6)]
    // Heights run from 0 at the top to 1 at the bottom. The three hills start around 0.55, 0.69
    // and 0.83, and the two waves move each edge by at most 0.07.
    const edge = (x: number) =>
      0.55 + index * 0.14 + 0.05 * Math.sin(x * wave + start) + 0.02 * Math.sin(x * wave * 2.3)
    return { colour, edge }
  })

  // Each row begins with a byte for its filter, left at 0 for none. At a width of 480 a row takes
  // 1441 bytes.
  const rows = Buffer.alloc(height * (1 + width * 3))
  /** Lays a colour over what is there; a share between 0 and 1 softens an edge. */
  const paint = (at: number, colour: Colour, share: number) => {
    if (share <= 0) return
    colour.forEach((value, channel) => {
      const under = rows.readUInt8(at + channel)
      rows.writeUInt8(under + (value - under) * Math.min(share, 1), at + channel)
    })
  }
  for (let column = 0; column < width; column++) {
    // Both axes are divided by the height, so the sun stays round in a wide picture.
    const x = column / height
    const edges = hills.map(({ colour, edge }) => ({ colour, top: edge(x) }))
    for (let row = 0; row < height; row++) {
      const y = row / height
      const at = row * (1 + width * 3) + 1 + column * 3
      const distance = Math.hypot(x - (sun.x * width) / height, y - sun.y)
      // The order matters, as each layer covers the one before: sky, glow, sun, then the hills
      // from far to near.
      paint(at, above, 1)
      paint(at, below, y * 1.6)
      paint(at, light, 0.45 * Math.exp(-distance * 7))
      // Multiplying by the height turns the distance to the edge into pixels, so the edge softens
      // over a single pixel.
      paint(at, light, (sun.size - distance) * height)
      for (const { colour, top } of edges) paint(at, colour, (y - top) * height)
    }
  }

  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  // Eight bits for each channel, and colour type 2 for red, green and blue without transparency.
  // The last three bytes stay 0.
  header.set([8, 2], 8)
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.of()),
  ])
}
