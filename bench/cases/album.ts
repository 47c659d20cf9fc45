/** How soon the album shows its first tiles, with 1,000 pictures among 20,000 entries and with 50. */
import { snapshotOf } from '../../dev/server/samples/samplePicture'
import { type Store } from '../../dev/server/store'
import { type Bench, entries, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

const trackAt = '2026-01-01T10:00:00+01:00'

/** The newest picture is known by its time, which is in the label of its tile. */
const withPictures = (every: number) => (store: Store) =>
  entries(20_000, (number) => {
    if (number % every !== 1) return { batchType: 1 }
    const picture = `picture-${number}`
    store.put('pictures', {
      id: picture,
      memberId: 'nora',
      sample: snapshotOf({ name: 'Ida' }, number),
    })
    return { batchType: 1, picture, ...(number === 1 && { trackAt }) }
  })(store)

export async function measure({ phoneWith }: Bench): Promise<void> {
  async function openAlbum(pictures: number) {
    const phone = await phoneWith(withPictures(20_000 / pictures))
    // Otherwise the figures hold the work of the server, which sorts all its entries for each list.
    await phone.route(/\/rest\/.*tracking(?!\/picture\/)/i, (route) =>
      route.fulfill({ json: { items: [] } }),
    )
    return async () => {
      const times = await timeStart(phone, {
        start: { shows: '1 hour ago' },
        album: { after: 2000, press: 'ALBUM', shows: `Picture_Nappy_${trackAt}` },
      })
      return times.album
    }
  }
  const [few, many] = await inTurns(await openAlbum(50), await openAlbum(1000))
  printRatio("the album's first tiles", 1.5, many, few)
}
