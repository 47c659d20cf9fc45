import { type StoreReview } from './types'

export type { StoreReview }

/** A test says whether the phone has a store, and reads how often that was asked. */
export const appStore = { isAvailable: true, requests: 0 }

export const storeReview: StoreReview = {
  isAvailable: async () => appStore.isAvailable,
  async request() {
    appStore.requests += 1
  },
}
