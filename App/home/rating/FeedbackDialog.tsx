import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { ButtonRow, type DialogProps, DialogStyles } from '#/components/dialog'
import { Colors } from '#/shell/theme'

import { addButtonSpace } from '../tabBar/addButtonSpace'

type Props = Pick<
  DialogProps,
  'feedbackTitle' | 'negative' | 'negativeOnPress' | 'positive' | 'positiveOnPress'
>

/** A question on a card near the foot of a tab, above the add button. The screen stays usable. */
export function FeedbackDialog({ feedbackTitle, ...buttons }: Props) {
  const { surface, text, line } = useAppearance()
  return (
    <View style={[DialogStyles.feedback_view_container_home, styles.frame]}>
      <View
        testID="question-card"
        style={[
          DialogStyles.feedback_view_container_home_child,
          styles.card,
          { backgroundColor: surface, borderColor: line },
        ]}
      >
        {feedbackTitle && (
          <View style={DialogStyles.feedback_view_container}>
            <AppText aria-live="polite" style={[DialogStyles.feedback_title, { color: text }]}>
              {feedbackTitle}
            </AppText>
          </View>
        )}
        <ButtonRow {...buttons} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { marginBottom: addButtonSpace, pointerEvents: 'box-none' },
  card: {
    gap: 8,
    paddingBottom: 16,
    borderWidth: 1,
    boxShadow: `0 4px 16px ${Colors.rgba_0000004c}`,
  },
})
