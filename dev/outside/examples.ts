/** What the panel offers to send. Entries keep their ids until the page is loaded anew. */
import { randomUUID } from 'node:crypto'

import { type Sender } from '#/platform/standIns/outsideMessages'

/**
 * One card of the page. `card` in `panel.ts` turns it into markup, and the page's script then
 * works only from what that markup carries.
 */
export interface Section {
  /**
   * Heading and accessible name of the card. `card` writes it into the markup as it stands, so it
   * has to be plain words without quotes or angle brackets, and the same goes for the labels.
   */
  title: string
  /**
   * Becomes `data-sender`, under which the page posts an example unless the pressed button has a
   * value of its own.
   */
  sender: Sender
  /** A second way to send what was typed. */
  other?: { label: string; value: 'start' | 'watchInBackground' }
  /** The texts, by the labels of their buttons. A record is sent as JSON. */
  examples: Record<string, string | object>
}

/**
 * With this value the page stores the text under a start key and then restarts or opens the app,
 * instead of posting the text. The page is given start keys for `link` and `shortcut` only, so
 * only those two sections can use it.
 */
const start = { label: 'Start the app with it', value: 'start' } as const

/**
 * The query is joined on unencoded on purpose of its form:
 * `StatsListScreen&deep_link_sub1=Pumping` has to end up as two parameters, `deep_link_value` and
 * `deep_link_sub1`. Encoding it here would fold both into one value.
 */
const attribution = (query: string) => `ridaredizivi://af?deep_link_value=${query}`

/**
 * `command('Start breastfeeding', { side: 'Left' })` gives `{ Event: { title: 'Start
 * breastfeeding', side: 'Left' } }`. Without `more`, spreading undefined adds nothing and the
 * title stands alone.
 */
const command = (title: string, more?: object) => ({ Event: { title, ...more } })

/** Rows of cells with semicolons between them. */
function sheetOf(time: (hoursAgo: number) => string): string {
  // Turns the ISO time round to day first and cuts it after the minutes:
  // `2024-05-03T09:15:00.000Z` becomes `03/05/2024 09:15`. It stays in UTC, as the column's
  // heading says.
  const startOf = (hoursAgo: number) =>
    time(hoursAgo).replace(/^(\d+)-(\d+)-(\d+)T(\d+:\d+).*/, '$3/$2/$1 $4')
  // Each row needs the nine cells of the heading, in its order, because `fileOf` splits blindly at
  // semicolons. The last volume is the sum of the two before it, as 62 + 55 = 117. The second row
  // has an empty session ID, which becomes a missing cell in the workbook.
  return [
    'Device Name;Session ID;Start Timestamp [UTC];Duration L [min];Duration R [min];Session Duration [min:sec];Volume Left [ml];Volume Right [ml];Volume [ml]',
    `Glimra;${randomUUID()};${startOf(7)};15;14;15:20;62;55;117`,
    `Glimra;;${startOf(4)};12;12;12:05;48;45;93`,
    `Another pump;${randomUUID()};${startOf(2)};10;10;10:00;30;30;60`,
  ].join('\n')
}

/**
 * The records stay objects here, and `textOf` in `panel.ts` turns them into JSON. The ids are
 * drawn while the page is written, so pressing a button twice sends the same `message_id` again.
 */
function watchMessages(time: (hoursAgo: number) => string) {
  const entry = (type: string, hoursAgo: number, data: object) => {
    // A breastfeeding entry carries its time under another key than the other types do.
    const date = type === 'breast_feeding' ? 'left_created_date' : 'created_date'
    // `data` is spread last, so a field given there would win over the id or the date.
    return { type, data: { message_id: randomUUID(), [date]: time(hoursAgo), ...data } }
  }
  // Shared by the two entries that concern both sides. The bottle names its unit itself, since it
  // has no last breast.
  const sides = { metric: 'ml', lastBreast: 2 }
  // Hours are fractions here: 0.3 puts the feed 18 minutes before the page was written, 0.2 the
  // pumping 12 minutes before, and 0 the nappy at that very moment. The entries in the batch are
  // built the same way, each with its own id and date.
  return {
    'Who is signed in?': { type: 'app_access' },
    Dashboard: { type: 'dashboard_details' },
    'Stored milk': { type: 'milk_storage' },
    Feed: entry('breast_feeding', 0.3, { ...sides, left_time: 300, right_time: 420 }),
    Pumping: entry('pumping', 0.2, { ...sides, total_time: 600, total_amount: 90 }),
    Bottle: entry('bottle_feeding', 0.1, { metric: 'ml', total_amount: 80, feeding_type: 2 }),
    Nappy: entry('diaper', 0, { type: 1 }),
    Batch: {
      type: 'bulk_trackings',
      data: [entry('sleep', 3, { total_time: 2700 }), entry('diaper', 1, { type: 3 })],
    },
  }
}

/**
 * `now` is in milliseconds. Every time in the examples counts back from this one value, so their
 * distances from each other stay exact.
 */
export function sectionsAt(now: number): Section[] {
  const time = (hoursAgo: number) => new Date(now - hoursAgo * 3_600_000).toISOString()
  // The cards appear on the page in this order, and the buttons in the order of their labels.
  return [
    {
      title: 'Shortcuts',
      sender: 'shortcut',
      other: start,
      examples: {
        Breastfeeding: 'breastfeeding',
        Pumping: 'pumping',
        Bottle: 'bottle',
        Nappy: 'diaper',
      },
    },
    {
      title: 'Links',
      sender: 'link',
      other: start,
      examples: {
        Article: 'ridareDizivi://open?screen=ArticleDetailScreen&articleId=start-pumping',
        Statistics: attribution('StatsListScreen'),
        'Pumping list': attribution('StatsListScreen&deep_link_sub1=Pumping'),
        'A pump': attribution('PumpInformationScreen&deep_link_sub1=CalyraPliva'),
      },
    },
    {
      title: 'Files',
      sender: 'file',
      examples: { 'Glimra sessions': sheetOf(time), 'Another sheet': 'Item;Price\nNappies;12' },
    },
    {
      title: 'Widget',
      sender: 'widget',
      examples: {
        Bottle: { type: 'bottle' },
        'Left side': { type: 'breastfeeding_left', tracking_action: true },
        'Pause the left side': { type: 'talvessa://ongoingsession/breastfeeding_left/pause' },
        'Stop the left side': { type: 'talvessa://ongoingsession/breastfeeding_left/stop' },
        Sleep: { type: 'sleep', tracking_action: true },
        'Stop the sleep': { type: 'onNotificationSession/sleep/stop' },
        'Pump from the lock screen': { type: 'lockscreen/pumping' },
      },
    },
    {
      title: 'Voice',
      sender: 'voice',
      examples: {
        'Start left': command('Start breastfeeding', { side: 'Left' }),
        'Start right': command('Start breastfeeding', { side: 'Right' }),
        'Pause the feed': command('Pause breastfeeding'),
        'Continue left': command('Continue breastfeeding', { side: 'Left' }),
        'Stop the feed': command('StopBreastfeeding'),
        'Start sleep': command('Start Sleep'),
        'Stop sleep': command('Stop Sleep'),
        'Start pumping': command('Start Pumping'),
        'Stop pumping': command('Stop Pumping', { milkQuantity: 90, isSaveMilk: 'No' }),
        Nappy: command('Track a diaper', { diaperType: 'both' }),
        Weight: command('Track Weight', { weight: 4.2, weightType: 'Kg' }),
        Length: command('Track Length', { length: 54, lengthtType: 'cm' }),
        'Stored milk': command('Virtual Milk Storage'),
        Reminder: command('Create Reminder', {
          type: 'Pumping',
          category: '2',
          reminderType: 'Countdown',
          countdownHours: '2',
          countdownMinutes: '30',
          repeatType: 'false',
        }),
      },
    },
    {
      title: 'Watch',
      sender: 'watch',
      other: { label: 'Send without waiting for a reply', value: 'watchInBackground' },
      examples: watchMessages(time),
    },
  ]
}
