/**
 * The server's records, in memory and in one file. Every change is a line at the end of the file,
 * written before the request is answered. A kill can only cut the last line short, and nobody was
 * told yet that this one was taken.
 */
import {
  appendFileSync,
  closeSync,
  existsSync,
  mkdirSync,
  openSync,
  readFileSync,
  truncateSync,
} from 'node:fs'
import { dirname } from 'node:path'

import type { Tables } from './tables'

export type TableName = keyof Tables
type Maps = { readonly [Name in TableName]: Map<string, Tables[Name]> }
type Line<Name extends TableName> = [table: Name, id: string, record?: Tables[Name]]

export class Store {
  private readonly maps: Maps = {
    accounts: new Map(),
    babies: new Map(),
    trackings: new Map(),
    milkContainers: new Map(),
    pumps: new Map(),
    caregivers: new Map(),
    invitations: new Map(),
    pictures: new Map(),
    sessions: new Map(),
    refreshTokens: new Map(),
    tickets: new Map(),
    hashes: new Map(),
    favourites: new Map(),
    submissions: new Map(),
  }
  private readonly file?: number

  /** Without a file everything ends with the process. */
  constructor(path?: string) {
    if (!path) return
    if (existsSync(path)) {
      const content = readFileSync(path)
      const end = content.lastIndexOf('\n') + 1
      for (const line of content.toString('utf8', 0, end).split('\n')) {
        if (line) this.replay(JSON.parse(line))
      }
      truncateSync(path, end)
    }
    mkdirSync(dirname(path), { recursive: true })
    this.file = openSync(path, 'a')
  }

  private replay<Name extends TableName>([table, id, record]: Line<Name>) {
    const map: Map<string, Tables[Name]> = this.maps[table]
    if (record) map.set(id, record)
    else map.delete(id)
  }

  private write<Name extends TableName>(line: Line<Name>) {
    if (this.file !== undefined) appendFileSync(this.file, `${JSON.stringify(line)}\n`)
  }

  all<Name extends TableName>(table: Name): Tables[Name][] {
    return [...this.maps[table].values()]
  }

  get<Name extends TableName>(table: Name, id: string): Tables[Name] | undefined {
    return this.maps[table].get(id)
  }

  has(table: TableName, id: string): boolean {
    return this.maps[table].has(id)
  }

  put<Name extends TableName>(table: Name, record: Tables[Name]) {
    this.replay([table, record.id, record])
    this.write([table, record.id, record])
  }

  remove(table: TableName, id: string) {
    this.replay([table, id])
    this.write([table, id])
  }

  isTable(name: string): name is TableName {
    return Object.hasOwn(this.maps, name)
  }

  close() {
    if (this.file !== undefined) closeSync(this.file)
  }
}
