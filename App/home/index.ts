export { MyBabyScreen } from './MyBabyScreen'
export { ArticleCard } from './articles/ArticleCard'
export { useArticles } from './articles/useArticles'
export { BottomTabComponent } from './tabBar/BottomTabComponent'
export { useStoredBabies } from './babyCard/useStoredBabies'
export { ShopScreen } from './shop/ShopScreen'
export {
  followRatingAnswer,
  type RatingAnswer,
  type RatingQuestion,
  ratingQuestionProps,
} from './rating/ratingQuestions'
