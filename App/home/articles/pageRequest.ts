import { contentLocale } from '#/services/profile'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type Timeline } from '#/storage/records'

const perPage = 10

/** Asks for a page of the articles that suit a part of the baby's journey. */
export function getArticlePage(state: RootState, { url }: Timeline, page: number) {
  return HomeActions.getArticles(contentLocale(state), url, page, perPage)
}
