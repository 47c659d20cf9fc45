/*
 * Checks the rules by which `settle` picks, for each value or set of values, the phone's version
 * or the server's, without a database. A case gives the cells that all versions share and then
 * only what differs in each, and `outcome` builds the full versions from that. Most tests look at
 * the resulting record alone; one also passes the returned attempts on to a second round.
 */
import { type Cells } from './cells'
import { settle, type Versions } from './mergeRules'
import { type UploadedType } from './tables'

/** What becomes of the record, from what differs between its versions. */
function outcome(type: UploadedType, common: Cells, changes: Partial<Versions>) {
  // `settle` decides only about names that the server's version has. Laying the differences over
  // the common cells gives it all of those, so a value left out of `server` means unchanged, not
  // unknown.
  const version = (cells: Cells = {}) => ({ ...common, ...cells })
  // Without `known` the record is one that the server may never have had, which is why it isn't
  // filled in like the others.
  const { own, known, attempts = [], server } = changes
  return settle(type, {
    own: version(own),
    known: known && version(known),
    attempts: attempts.map(version),
    server: version(server),
  }).own
}

const bottle = { remark: '', amountTotal: 60, amountTotalUnit: 'ml' }

// In the third case the server had "" and perhaps "mine", and now has "theirs". That is new, and
// "mine" was already sent, so "theirs" replaced it. Without the attempt, as in the second, "mine"
// is still to come and wins. In the last case the server's 0 oz equals the first attempt's 0 ml,
// because a unit without an amount counts as empty. So nobody else has changed it and 90 ml stays;
// if the units were compared, 0 oz would look like a later change and win.
test.each<[string, Partial<Versions>, Cells]>([
  [
    'keeps what each has changed',
    { known: {}, own: { remark: 'mine' }, server: { amountTotal: 90 } },
    { remark: 'mine', amountTotal: 90 },
  ],
  [
    'takes the later one where both have changed the same, which is the one still to be sent',
    { known: {}, own: { remark: 'mine' }, server: { remark: 'theirs' } },
    { remark: 'mine' },
  ],
  [
    'leaves a value alone that replaced one which had arrived without an answer',
    {
      known: {},
      own: { remark: 'mine' },
      attempts: [{ remark: 'mine' }],
      server: { remark: 'theirs' },
    },
    { remark: 'theirs' },
  ],
  [
    'sends a value again that has not arrived',
    { known: {}, own: { remark: 'mine' }, attempts: [{ remark: 'mine' }], server: {} },
    { remark: 'mine' },
  ],
  [
    'goes on from what arrived without an answer',
    { own: { remark: 'second' }, attempts: [{ remark: 'first' }], server: { remark: 'first' } },
    { remark: 'second' },
  ],
  [
    'goes back to what it was after another value has arrived without an answer',
    { known: {}, own: {}, attempts: [{ remark: 'first' }], server: { remark: 'first' } },
    { remark: '' },
  ],
  [
    'keeps an amount together with its unit',
    { known: {}, own: { amountTotal: 90 }, server: { amountTotal: 3, amountTotalUnit: 'oz' } },
    { amountTotal: 90, amountTotalUnit: 'ml' },
  ],
  [
    'keeps a weight and a length together with their units',
    {
      known: { weight: 3400, weightUnit: 'g', height: 540, heightUnit: 'mm' },
      own: { weight: 3500, weightUnit: 'g', height: 550, heightUnit: 'mm' },
      server: { weight: 7.5, weightUnit: 'lb', height: 21, heightUnit: 'inch' },
    },
    { weight: 3500, weightUnit: 'g', height: 550, heightUnit: 'mm' },
  ],
  [
    'keeps an amount where another phone has entered none, in its own unit',
    {
      own: { amountTotal: 90 },
      attempts: [{ amountTotal: 0 }, { amountTotal: 90 }],
      server: { amountTotal: 0, amountTotalUnit: 'oz' },
    },
    { amountTotal: 90, amountTotalUnit: 'ml' },
  ],
])('a changed entry %s', (_rule, versions, expected) => {
  expect(outcome('Tracking', bottle, versions)).toMatchObject(expected)
})

test('what was sent no longer counts once somebody has replaced it', () => {
  const [known, sent, theirs, later] = ['', 'mine', 'theirs', 'later'].map((remark) => ({ remark }))
  // The server's "theirs" wins and also overwrites the attempt, so `taken` holds it in both
  // places.
  const taken = settle('Tracking', { known, own: sent!, attempts: [sent!], server: theirs! })
  // All earlier versions now equal her own, so she has left the value alone and "later" is taken.
  // Had the attempt stayed "mine", "theirs" would look like a change of hers that was never sent,
  // and would be kept.
  expect(settle('Tracking', { ...taken, known: theirs, server: later! }).own).toEqual(later)
})

test('two people who each correct one side of a feed both have their way', () => {
  const feed = { durationLeft: 300, durationRight: 300, durationTotal: 600 }
  const own = { durationLeft: 600, durationTotal: 900 }
  const server = { durationRight: 60, durationTotal: 360 }
  // The left side is hers, 600, and the right side theirs, 60. The total was changed by both, so
  // hers, 900, would stand; as both versions were sums of their sides, it is added up again to
  // 660.
  expect(outcome('Tracking', feed, { known: {}, own, server })).toEqual({
    ...{ durationLeft: 600, durationRight: 60, durationTotal: 660 },
  })
})

describe('a bag of frozen milk', () => {
  const bag = { location: 2, expireAt: '2026-08-01T10:00:00+02:00', movedAt: '', amount: 100 }
  const thawed = (hour: string) => {
    return { location: 1, expireAt: `2026-03-02T${hour}:00:00+01:00`, movedAt: `at ${hour}` }
  }
  // Place, expiry and time of the move go together as one set. Where only one side moved the bag,
  // that move stands. Where both did, the earlier expiry wins, 09 before 11, whichever phone it
  // came from. In the third case the only version sent equals her own, so she has changed nothing
  // since and the server's later state is taken.
  test.each<[string, Partial<Versions>, Cells]>([
    [
      'moved elsewhere, corrected here',
      { own: { amount: 80 }, server: thawed('09') },
      thawed('09'),
    ],
    [
      'moved here, corrected elsewhere',
      { own: thawed('09'), server: { amount: 80 } },
      thawed('09'),
    ],
    [
      'added here without an answer, and frozen elsewhere',
      { known: undefined, own: thawed('09'), attempts: [thawed('09')], server: {} },
      bag,
    ],
    ['moved here after elsewhere', { own: thawed('11'), server: thawed('09') }, thawed('09')],
    ['moved here before elsewhere', { own: thawed('09'), server: thawed('11') }, thawed('09')],
  ])('that was %s keeps no longer than it may', (_case, versions, expected) => {
    // The spread comes second, so the case with `known: undefined` really goes without a known
    // version.
    expect(outcome('VirtualFreezerSchema', bag, { known: {}, ...versions })).toMatchObject(expected)
  })
})

test('a sex that nobody has entered is the same as none, however the server writes it', () => {
  // 0 and null both compare as empty, so the server still has what it had before, and her 1 stays.
  // If they differed, null would look like a later change that replaced the 1 already sent.
  const changes = { known: { gender: 0 }, own: { gender: 1 }, attempts: [{ gender: 1 }] }
  expect(outcome('AddBaby', {}, { ...changes, server: { gender: null } })).toEqual({ gender: 1 })
})

// Only the number 0 counts as empty, not the text. Otherwise "0" and "" would be the same, her
// clearing would go unnoticed and the server's "0" would come back.
test('a note "0" can be cleared', () => {
  const note = { remark: '0' }
  const changes = { known: note, own: { remark: '' }, server: note }
  expect(outcome('Tracking', {}, changes)).toEqual({ remark: '' })
})

test('a number that the database has shortened is no change of the user', () => {
  // To 15 digits both are 3401.94277500000, so the weight counts as left alone and the server's
  // 3500 is taken.
  const changes = { known: { weight: 3401.9427750000004 }, own: { weight: 3401.942775 } }
  const server = { weight: 3500 }
  expect(outcome('Tracking', {}, { ...changes, server })).toEqual(server)
})

test("the mother's details are changed one by one", () => {
  const mother = (details: object) => ({
    mother: JSON.stringify({ name: 'Nora', units: 'metrical', backToWorkDate: null, ...details }),
  })
  const settled = settle('UserMotherProfile', {
    known: mother({}),
    own: mother({ name: 'Nora B.' }),
    attempts: [],
    server: mother({ units: 'imperial' }),
  })
  // Two texts are compared, so the order of the details matters too: they keep the order of her
  // own version. The empty date has to come through as null and not be dropped.
  expect(settled.own).toEqual(mother({ name: 'Nora B.', units: 'imperial' }))
})
