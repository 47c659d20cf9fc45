import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'Nora, a mother of two', route: 'MyBabyScreen' },
  { title: 'Jonas, who helps her', route: 'MyBabyScreen', account: 'jonas' },
  { title: 'Leyla, a mother who also helps', route: 'MyBabyScreen', account: 'leyla' },
  { title: 'Tessa, who gets the release notes', route: 'MyBabyScreen', account: 'tessa' },
  { title: 'The shop', route: 'ShopScreen' },
  { title: 'Chloe, whose shop opens outside the app', route: 'MyBabyScreen', account: 'chloe' },
  { title: 'Aroha, whose market has no shop', route: 'ShopScreen', account: 'aroha' },
]
