/*
 * Lists the languages as radio rows and switches to the one pressed. A press either applies the
 * language at once or, when `turnsLayout` holds for the current and the new code, parks it in
 * `toConfirm` until the dialog is answered. Both ways to a change go through `apply`, which hands
 * it to `chooseLanguage` inside an attempt, and a problem there opens the error dialog.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { ErrorDialog } from '#/components/dialog'
import { useAttempt } from '#/components/form/useAttempt'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { Touchable } from '#/components/Touchable'
import { currentLocale, t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { LanguageDrawing } from '#/Images/languages'
import { useAppNavigation } from '#/shell/navigation'

import { ArabicLangConfirmingModal } from './ArabicLangConfirmingModal'
import { chooseLanguage, type Language } from './chooseLanguage'
import { listedCode, turnsLayout } from './languageRules'

/** The list of languages. A new language builds the screen anew, which moves the check mark. */
export function Settings() {
  const { goBack } = useAppNavigation()
  const { isDark, inset, secondaryText } = useAppearance()
  const { attempt, problem, dismiss } = useAttempt('Languages')
  // The language that waits for an answer. While it is undefined, the confirming dialog isn't
  // mounted.
  const [toConfirm, setToConfirm] = useState<Language>()
  // Compared with each `countryCode` for the check mark and passed to `turnsLayout`, so it must be
  // a code as the list writes it.
  const selectedCountry = listedCode(currentLocale())
  // The entry 'he' gets no row, so it can't be chosen here.
  const languages = t('CountriesList').countriesListData.filter(
    ({ countryCode }) => countryCode !== 'he',
  )

  // Clears the question first, so the confirming dialog is closed while the attempt runs and can't
  // be answered twice. On the direct path there is nothing to clear.
  function apply(language: Language, mayRestart: boolean) {
    setToConfirm(undefined)
    void attempt(() => chooseLanguage(language, mayRestart))
  }

  // `mayRestart` is false here because the user hasn't been asked; only the dialog's yes passes
  // true.
  function onClickCountry(language: Language) {
    if (turnsLayout(selectedCountry, language.countryCode)) setToConfirm(language)
    else apply(language, false)
  }

  return (
    <Screen
      name="languages_screen"
      header={<HeaderTitle title={t('countries.header_title')} onBackPress={goBack} />}
      scrollProps={{ showsVerticalScrollIndicator: false }}
    >
      <View role="radiogroup" aria-label={t('countries.header_title')} style={styles.list}>
        {languages.map((language) => {
          const isChosen = language.countryCode === selectedCountry
          return (
            <Touchable
              key={language.countryCode}
              role="radio"
              aria-label={language.countryName}
              aria-checked={isChosen}
              onPress={() => onClickCountry(language)}
              style={[styles.row, isChosen && { backgroundColor: inset }]}
            >
              <LanguageDrawing code={language.countryCode} size={44} isDark={isDark} />
              <AppText font={isChosen ? 'bold_16' : 'regular_16'} style={styles.name}>
                {language.countryName}
              </AppText>
              {isChosen && <Icon name="check" size={24} color={secondaryText} />}
            </Touchable>
          )
        })}
      </View>
      {toConfirm && (
        <ArabicLangConfirmingModal
          message="This action will cause the app to reload for better user experience"
          reload={() => apply(toConfirm, true)}
          cancel={() => setToConfirm(undefined)}
        />
      )}
      {problem && <ErrorDialog onClose={dismiss} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { padding: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingVertical: 5,
    paddingStart: 8,
    paddingEnd: 16,
    borderRadius: 16,
  },
  name: { flex: 1 },
})
