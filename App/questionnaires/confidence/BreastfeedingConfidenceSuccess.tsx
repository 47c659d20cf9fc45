/*
 * Fetches the evaluation of a submitted breastfeeding questionnaire and shows it inside the shared
 * result frame. The questionnaire's id comes from the route and the locale from the store; both go
 * into one request that starts when the screen opens. The request's outcome alone decides the
 * body: a loading view while it is undefined, the evaluation on success, and otherwise a failure
 * view whose retry runs the same load again. The frame around it stays the same in all three
 * cases.
 */
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { StateView } from '#/components/screen'
import { ArticleCard } from '#/home'
import { t } from '#/i18n'
import { contentLocale } from '#/services/profile'
import { useRequest } from '#/services/requests'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { useAppSelector } from '#/state/hooks'
import { type BcaResult } from '#/state/serverRecords'

import { ResultScreen } from '../form/ResultScreen'

export function BreastfeedingConfidenceSuccess() {
  const { questionnaireId } = useAppRoute<'BreastfeedingConfidenceSuccess'>().params
  const locale = useAppSelector(contentLocale)
  const { send, outcome } = useRequest(HomeActions.bcaQuestionnaires)

  // Completion is logged after a successful answer, so a failed attempt logs nothing and a retry
  // that succeeds still does. The outcome itself is not handled here: the render below reads it
  // from useRequest.
  async function load() {
    const { kind } = await send(locale, questionnaireId)
    if (kind !== 'success') return
    const completed = 'breastfeeding_confidence_assessment'
    logInBackground(Constants.QUESTIONNAIRE_INTERACTION, { completed })
  }
  // The effect event lets the effect keep an empty dependency list and still read the current
  // locale and id. With load as a dependency the request would go out again after each render,
  // since load is a new function every time.
  const loadAtOpening = useEffectEvent(load)
  useEffect(() => void loadAtOpening(), [])

  return (
    <ResultScreen
      name="breastfeeding_confidence_success_screen"
      title={t('breastfeeding_confidence.header_title')}
      congratulations={t('breastfeeding_confidence.congratulations')}
      message={t('breastfeeding_confidence.congrats_message')}
      buttonTitle={t('breastfeeding_confidence.finish')}
    >
      {outcome === undefined ? (
        <StateView state="loading" />
      ) : outcome.kind === 'success' ? (
        <Evaluation {...outcome.answer} />
      ) : (
        <StateView state="failed" onRetry={() => void load()} />
      )}
    </ResultScreen>
  )
}

function Evaluation({ hasLevel3, result }: BcaResult) {
  const { navigate } = useAppNavigation()
  // Without hasLevel3 the result is left out altogether, even if it holds sections, and the other
  // message stands alone.
  const sections = hasLevel3 ? result : []
  return (
    <>
      <AppText color="secondaryText" align="center" style={styles.message}>
        {hasLevel3
          ? t('breastfeeding_confidence.congrats_articles_update_message')
          : t('breastfeeding_confidence.congrats_update_message')}
      </AppText>
      {sections.map(({ question, articles }, section) => (
        <View key={section}>
          {question !== '' && (
            <AppText role="heading" font="bold_16" style={styles.question}>
              {question}
            </AppText>
          )}
          {articles.map((article, position) => (
            <ArticleCard
              key={position}
              article={article}
              onPress={() => navigate('ArticleDetailsScreen', { articleId: article.id })}
            />
          ))}
        </View>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  message: { marginTop: 8, marginBottom: 28, marginHorizontal: 24 },
  question: { marginBottom: 12, marginHorizontal: 15 },
})
