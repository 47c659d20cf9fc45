/** The dialog's look. Other boxes that ask the user something are built from the same entries. */
import { Dimensions, StyleSheet } from 'react-native'

import { isRtl } from '#/i18n'
import { Colors, Fonts, verticalScale } from '#/shell/theme'

/**
 * Shared by the two buttons of a row, so that they can't differ in size. `flex: 1` gives both the
 * same width whatever their titles: in a row 300 wide the margins take 4 × 10, and each button
 * gets (300 - 40) / 2 = 130, of which the padding leaves 114 for the text. The radius of 25 is
 * more than half the least height of 48, so the ends are fully round until a title makes the
 * button higher than 50.
 */
const besideEachOther = {
  flex: 1,
  minHeight: 48,
  paddingHorizontal: 8,
  marginHorizontal: 10,
  borderRadius: 25,
} as const

/**
 * Built once, when the module loads: `isRtl()`, `verticalScale` and the window's width are read
 * then, and a later change of them reaches no entry. In a window 424 wide the card for the home
 * screen is 424 / 1.06 = 400. Where a font is spread in, it comes first, so that the entry's own
 * `lineHeight` or `color` wins. The colours are defaults, too: `DialogField` and `LinkParagraph`
 * put theirs after the entry. `dialogView` stretches against the centring of `background`, and its
 * margins leave 360 - 68 = 292 in a parent 360 wide.
 */
export const DialogStyles = StyleSheet.create({
  background: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dialogView: {
    alignSelf: 'stretch',
    marginHorizontal: 34,
    paddingTop: 23,
    paddingBottom: 17,
    paddingHorizontal: 33,
    borderRadius: 14,
    backgroundColor: Colors.white,
    boxShadow: `0 6px 6px ${Colors.rgba_0000004c}`,
  },

  title: { ...Fonts.style.bold_18, lineHeight: 22, marginTop: 5, color: Colors.rgb_898d8d },
  message: {
    ...Fonts.style.regular_12,
    marginTop: 8,
    lineHeight: 16,
    letterSpacing: 0.29,
    textAlign: 'center',
    color: Colors.rgb_888B8D,
  },
  scrollViewStyle: { flexGrow: 0, marginHorizontal: 10 },
  invite_code: { ...Fonts.style.regular_22, marginVertical: 20, color: Colors.rgb_898d8d },
  appIcon_style: {
    alignSelf: 'center',
    width: 70,
    height: 70,
    marginVertical: 5,
    borderRadius: 20,
    overflow: 'hidden',
  },
  delAccountMessage: {
    ...Fonts.style.regular_16,
    marginTop: 15,
    marginBottom: 5,
    lineHeight: 22,
    letterSpacing: 0.29,
    textAlign: 'center',
    color: Colors.rgb_000000,
  },
  privacyHeader: {
    ...Fonts.style.regular_14,
    marginTop: 10,
    lineHeight: 20,
    letterSpacing: 0.29,
    textAlign: 'center',
    color: Colors.rgb_000000,
  },
  link: {
    ...Fonts.style.bold_12,
    lineHeight: 15,
    letterSpacing: 0.29,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: Colors.rgb_000000,
  },

  textInputViewStyle: { marginTop: verticalScale(10) },
  textInputStyle: {
    ...Fonts.style.regular_17,
    minHeight: 48,
    borderBottomWidth: 1,
    borderBottomColor: Colors.rgb_868B8D,
    textAlign: isRtl() ? 'right' : 'left',
    color: Colors.rgb_767676,
  },

  ctaView: { marginTop: 24, marginBottom: 5 },
  cta: {
    ...Fonts.style.bold_16,
    paddingVertical: 16,
    lineHeight: 20.3,
    letterSpacing: 0.8,
    textAlign: 'center',
    color: Colors.rgb_000000,
  },
  cta_posative_container: { borderRadius: 12 },
  cta_negative_container: { backgroundColor: Colors.transparent },
  cta_text_negative: { color: Colors.rgb_898d8d },
  ctaDisabled: { opacity: 0.3 },

  feedback_view_container: { alignItems: 'center', justifyContent: 'center', minHeight: 48 },
  feedback_title: {
    ...Fonts.style.bold_18,
    paddingTop: 10,
    lineHeight: 25,
    textAlign: 'center',
    color: Colors.rgb_000000,
  },
  feedback_button_container: { flexDirection: 'row', justifyContent: 'center' },
  feedback_positive_container: besideEachOther,
  feedback_negative_container: { ...besideEachOther, backgroundColor: Colors.rgb_d1d1d2 },
  feedback_button_text: {
    ...Fonts.style.bold_14,
    width: '100%',
    lineHeight: 20.3,
    textAlign: 'center',
    textAlignVertical: 'center',
    color: Colors.rgb_000000,
  },
  /** A card pinned near the bottom of a screen. */
  feedback_view_container_home: {
    position: 'absolute',
    bottom: 15,
    alignSelf: 'center',
    justifyContent: 'flex-end',
    width: Dimensions.get('window').width / 1.06,
    minHeight: verticalScale(80),
  },
  feedback_view_container_home_child: {
    paddingBottom: 10,
    paddingHorizontal: 25,
    borderRadius: 15,
  },
})
