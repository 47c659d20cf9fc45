/**
 * Addresses of requests: the server's templates filled with values. A value can never change which
 * endpoint is asked, whatever characters it holds.
 */
import { type InterfaceUrlKey, type ServerConfig } from '#/state/serverRecords'

/** The request can't be addressed: the configuration hasn't arrived, or a value is no path piece. */
export class AddressError extends Error {}

export type Address<Args> = (config: ServerConfig, args: Args) => string

function pathPiece(value: string | number): string {
  const piece = String(value)
  if (piece === '.' || piece === '..') throw new AddressError('A value would change the path')
  return encodeURIComponent(piece)
}

/** An id or another value that stands between two slashes. */
export function segment(value: string | number): string {
  if (value === '') throw new AddressError('A value is missing')
  return pathPiece(value)
}

/** A value that is made of path pieces itself: its slashes stay. */
export function path(value: string | number): string {
  return String(value).split('/').map(pathPiece).join('/')
}

/** Each value replaces the next span in braces; the names inside the braces say nothing. */
function fill(template: string, values: readonly string[]): string {
  return values.reduce((address, value) => address.replace(/\{.*?\}/, () => value), template)
}

function known(address: string | undefined): string {
  if (!address) throw new AddressError('The configuration lacks this address')
  return address
}

/** An endpoint of the configuration's `interfaceUrls`; `spans` yields encoded values. */
export function template<Args = unknown>(
  key: InterfaceUrlKey,
  spans: (args: Args) => readonly string[] = () => [],
): Address<Args> {
  return (config, args) =>
    known(config.interfaceBaseUrl) + fill(known(config.interfaceUrls?.[key]), spans(args))
}

/** A path that every server has directly below its base address. */
export function belowBase(fixedPath: string): Address<unknown> {
  return (config) => known(config.interfaceBaseUrl) + fixedPath
}

/** An address that the configuration gives whole, or a path below it. */
export function configured(
  member: 'aadb2cLogout' | 'casUrl' | 'hybrisLoginUrl',
  fixedPath = '',
): Address<unknown> {
  return (config) => known(config[member]) + fixedPath
}

/** Adds an encoded path, slash included. */
export function followedBy<Args>(
  address: Address<Args>,
  suffix: (args: Args) => string,
): Address<Args> {
  return (config, args) => address(config, args) + suffix(args)
}

export function addParam(address: string, key: string, value: string | number): string {
  const separator = !address.includes('?') ? '?' : address.endsWith('?') ? '' : '&'
  return `${address}${separator}${key}=${encodeURIComponent(value)}`
}

/** Adds the parameters in their order; a missing, empty or zero value leaves its parameter out. */
export function withQuery<Args>(
  address: Address<Args>,
  parameters: (args: Args, config: ServerConfig) => Record<string, string | number | undefined>,
): Address<Args> {
  return (config, args) =>
    Object.entries(parameters(args, config)).reduce(
      (result, [key, value]) => (value ? addParam(result, key, value) : result),
      address(config, args),
    )
}

/** For the log: without the query, and without a path value that holds an e-mail address. */
export function withoutPersonalData(address: string): string {
  return address.replace(/\?.*$/s, '').replace(/[^/]*(@|%40)[^/]*/gi, '***')
}
