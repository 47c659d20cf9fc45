/** Brings a database file, new or old, to the schema that this version of the app works with. */
import { type SqlDatabase } from '#/platform/database'

import { version6 } from './version6'

interface Migration {
  readonly version: number
  readonly statements: readonly string[]
}

/** In ascending order. The first one makes the tables of an empty file. */
const migrations: readonly Migration[] = [
  { version: 6, statements: version6 },
  {
    // Caregivers can wait in the outbox. Those stored so far count as sent.
    version: 7,
    statements: [
      'ALTER TABLE "CaregiverSchema" ADD COLUMN "isSync" integer NOT NULL DEFAULT false',
      `ALTER TABLE "CaregiverSchema" ADD COLUMN "username" text NOT NULL DEFAULT ''`,
      'UPDATE "CaregiverSchema" SET "isSync" = 1',
    ],
  },
  {
    version: 8,
    statements: [
      'CREATE TABLE MilkLists (owner TEXT NOT NULL, id TEXT NOT NULL)',
      'CREATE UNIQUE INDEX MilkOfList ON MilkLists (owner, id)',
    ],
  },
  {
    version: 9,
    statements: [
      'CREATE INDEX TrackingOfContainer ON Tracking (inventory) WHERE inventory IS NOT NULL',
    ],
  },
  {
    version: 10,
    statements: [
      `CREATE INDEX TrackingWithPicture ON Tracking (babyId, isDeleted, memberId, createdAt, picture)
        WHERE picture <> ''`,
    ],
  },
  { version: 11, statements: ['CREATE TABLE UnconfirmedDeletions (id TEXT PRIMARY KEY NOT NULL)'] },
  {
    version: 12,
    statements: [
      `CREATE TABLE Versions (type TEXT NOT NULL, id TEXT NOT NULL, known TEXT,
        attempts TEXT NOT NULL DEFAULT '[]')`,
      'CREATE UNIQUE INDEX VersionsOfRecord ON Versions (type, id)',
      `CREATE TABLE LostChanges (account TEXT NOT NULL, type TEXT NOT NULL, record TEXT NOT NULL,
        reason TEXT)`,
      `CREATE TABLE SetAside (account TEXT NOT NULL, type TEXT NOT NULL, id TEXT NOT NULL,
        record TEXT NOT NULL, known TEXT, attempts TEXT NOT NULL)`,
      'CREATE UNIQUE INDEX SetAsideRecord ON SetAside (account, type, id)',
    ],
  },
  { version: 13, statements: ['ALTER TABLE AddBaby DROP COLUMN image'] },
]

/** Each step takes effect together with its version number, so that one cut short is taken again. */
export async function migrate(database: SqlDatabase, steps = migrations): Promise<void> {
  const [row] = await database.all({ sql: 'PRAGMA user_version', params: [] })
  const stored = Number(row?.[0])
  for (const { version, statements } of steps) {
    if (version <= stored) continue
    await database.batch(
      [...statements, `PRAGMA user_version = ${version}`].map((sql) => ({ sql, params: [] })),
    )
  }
}
