/*
 * Shows the babies in an overlay that hides itself before or as it tells the caller what happened.
 * The list comes from the store's remembered babies until the database has answered, and from the
 * database afterwards. Choosing, cancelling and adding all end in `onClose`, but only choosing
 * calls `onChoose`, and only adding calls `onAdd` and navigates.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { TextButton } from '#/components/button'
import { Overlay } from '#/components/dialog'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { Colors } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'
import { getBabiesList } from '#/storage/babies'
import { followRecords } from '#/storage/changes'
import { type AddBaby } from '#/storage/records'

import { AddPicture, BabyRow } from './BabyRow'
import { BabyPhoto } from './BabyPhoto'

interface Props {
  /** Read when the sheet appears. */
  isShownAtFirst?: boolean
  /** Why the user has to choose. */
  notice?: string
  chosenId: string | undefined
  onChoose: (baby: AddBaby) => void
  /** The user goes to add a baby. */
  onAdd?: () => void
  /** The sheet has closed, with a choice or without: time to take it away. */
  onClose: () => void
}

/** Lists the user's babies, and leads to adding one. */
export function BabySheet({ isShownAtFirst = true, notice, chosenId, ...props }: Props) {
  const { surface } = useAppearance()
  const navigation = useAppNavigation()
  // The prop is only the initial state. Changing it later neither opens nor closes the sheet, so
  // the caller shows it again by mounting a new one.
  const [isShown, setShown] = useState(isShownAtFirst)
  const lastStored = useAppSelector(({ home }) => home.lastStoredBabies)
  const [stored, setStored] = useState<AddBaby[]>()
  // An empty list from the database still counts as an answer and replaces the remembered babies;
  // only `undefined` falls through.
  const babies = stored ?? lastStored ?? []

  // What `followRecords` returns is handed to React as the effect's cleanup, so the following ends
  // when the sheet is unmounted.
  useEffect(() => followRecords('AddBaby', getBabiesList, setStored), [])

  const close = () => {
    setShown(false)
    props.onClose()
  }

  const choose = (baby: AddBaby) => {
    setShown(false)
    // Whole screens can change with the baby, and the sheet shouldn't wait for them.
    setTimeout(() => {
      // The choice is reported before the closing, so a caller that unmounts the sheet in
      // `onClose` has already received the baby.
      props.onChoose(baby)
      props.onClose()
    })
  }

  const addBaby = () => {
    // Has to come before the navigation: `EntryBabyModal` uses it to start reading the list as it
    // is before the new baby, and to listen for the return to this screen.
    props.onAdd?.()
    close()
    navigation.navigate('AddBabyScreen')
  }

  return (
    <Overlay label={t('accessibility_labels.select_baby_label')} visible={isShown} onBack={close}>
      <View style={[styles.sheet, { backgroundColor: surface }]}>
        {notice && (
          <AppText color="secondaryText" font="bold_16" style={styles.notice}>
            {notice}
          </AppText>
        )}
        <ScrollView style={styles.list}>
          {babies.map((baby) => (
            <BabyRow
              key={baby.babyId}
              picture={<BabyPhoto imagePath={baby.imagePath} size={44} />}
              text={baby.name ?? ''}
              isSelected={baby.babyId === chosenId}
              onPress={() => choose(baby)}
            />
          ))}
          <BabyRow picture={<AddPicture />} text={t('generic.add_new_baby')} onPress={addBaby} />
        </ScrollView>
        <View style={styles.buttons}>
          <TextButton title={t('login.cancel')} onPress={close} />
        </View>
      </View>
    </Overlay>
  )
}

/**
 * `flexGrow: 0` keeps a short list only as tall as its rows. A long one scrolls within the sheet's
 * 85%, with the cancel button still below it.
 */
const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    top: 50,
    start: 0,
    end: 0,
    maxHeight: '85%',
    paddingTop: 12,
    borderBottomStartRadius: 15,
    borderBottomEndRadius: 15,
    boxShadow: `0 6px 6px ${Colors.rgba_0000004c}`,
  },
  notice: {
    marginHorizontal: 20,
    marginBottom: 8,
  },
  list: { flexGrow: 0 },
  buttons: { alignItems: 'flex-end', paddingHorizontal: 8, paddingBottom: 4 },
})
