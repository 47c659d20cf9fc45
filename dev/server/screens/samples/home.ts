/*
 * The home and shop screens as several sample accounts see them. No entry has params, so the
 * account is all that sets the variants apart.
 */
import type { RouteSamples } from '../sample'

export const home = {
  MyBabyScreen: [
    { title: 'Nora, a mother of two' },
    { title: 'Jonas, who helps her', account: 'jonas' },
    { title: 'Leyla, a mother who also helps', account: 'leyla' },
    { title: 'Tessa, who gets the release notes', account: 'tessa' },
    { title: 'Chloe, whose shop opens outside the app', account: 'chloe' },
  ],
  ShopScreen: [
    { title: 'The shop' },
    { title: 'Aroha, whose market has no shop', account: 'aroha' },
  ],
} satisfies Partial<RouteSamples>
