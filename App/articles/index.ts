export { ArticleDetailsScreen } from './detail/ArticleDetailsScreen'
export { BadSessionArticles, FavouriteArticles, ProblemSolver } from './lists/listScreens'
export { SearchArticles } from './search/SearchArticles'
