/*
 * Lays out a questionnaire: a header that leads back, the introduction, the questions asked so far
 * and a submit button at the foot. The caller owns the answers and passes finished views; the
 * state from useQuestionnaire decides whether the screen is busy or one of two dialogs covers it.
 * As the list grows, the newest question is scrolled into view.
 */
import { type ReactNode, useRef } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'

import { Dialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'

import { FootButton } from './FootButton'
import { type QuestionnaireState } from './useQuestionnaire'

interface Props {
  /** Of the screen view. */
  name: string
  title: string
  state: QuestionnaireState
  noDataTitle: string
  introduction?: ReactNode
  /** Those asked so far. One that is new comes into view. */
  questions: { key: string | number; view: ReactNode }[]
  canSubmit: boolean
  onSubmit: () => void
}

const gap = 16

/** The frame of both questionnaires. */
export function QuestionnaireScreen({ state, questions, ...props }: Props) {
  const { goBack } = useAppNavigation()
  const scroller = useRef<ScrollView>(null)
  // The first question is left out, so opening the screen does not scroll past the introduction.
  const isLatest = (position: number) => position > 0 && position === questions.length - 1
  // Shared by both dialogs: without questions there is nothing to do here, so confirming either
  // one leaves the screen.
  const leave = { positive: t('mom_information.ok'), positiveOnPress: goBack }
  return (
    <Screen
      name={props.name}
      background="page"
      header={<HeaderTitle title={props.title} onBackPress={goBack} />}
      footer={
        <FootButton
          title={t('generic.submit').toUpperCase()}
          disabled={!props.canSubmit}
          onPress={props.onSubmit}
        />
      }
      isBusy={state === 'loading' || state === 'sending'}
      scrollRef={scroller}
      scrollProps={{ showsVerticalScrollIndicator: false }}
      contentStyle={styles.content}
    >
      {props.introduction}
      {questions.map(({ key, view }, position) => (
        <View
          key={key}
          onLayout={({ nativeEvent }) => {
            // A new question's place is known once it has been laid out, hence the scroll from
            // onLayout. Subtracting the gap leaves some space above it: a question at 500 scrolls
            // to 484.
            if (isLatest(position)) scroller.current?.scrollTo({ y: nativeEvent.layout.y - gap })
          }}
        >
          {view}
        </View>
      ))}
      <Dialog visible={state === 'noData'} title={props.noDataTitle} {...leave} />
      <Dialog
        visible={state === 'offline'}
        isOffine
        title={t('breastfeeding_confidence.offline_popup_title')}
        message={t('breastfeeding_confidence.offline_popup_message')}
        {...leave}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { gap, paddingVertical: 8, paddingHorizontal: 12 } })
