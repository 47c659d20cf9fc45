/** What is kept of a secret: never the secret itself. */
import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'

export const newSecret = () => randomBytes(24).toString('base64url')

/** For secrets that are random themselves. */
export const digest = (secret: string) => createHash('sha256').update(secret).digest('hex')

const stretch = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 4096 })

export function hashPassword(password: string): string {
  const salt = newSecret()
  return `${salt}:${stretch(password, salt).toString('hex')}`
}

export function isPassword(password: string, hash = ''): boolean {
  const [salt = '', expected = ''] = hash.split(':')
  const actual = stretch(password, salt)
  return expected !== '' && timingSafeEqual(actual, Buffer.from(expected, 'hex'))
}
