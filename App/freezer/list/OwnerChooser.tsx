/*
 * Shows whose storage is on display and lets the user switch to another owner. The owners, the
 * current one and the way to change it all come from the caller; the only state here is whether
 * the dialog is open. A choice goes straight to `chooseOwner`, and the new name appears once the
 * caller passes the new `owner`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { ChoiceDialog } from '#/components/form/ChoiceDialog'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'

import { type Inventory } from './useInventory'

/** Whose storage the list shows. */
export function OwnerChooser(props: Pick<Inventory, 'owners' | 'owner' | 'chooseOwner'>) {
  const { owners, owner, chooseOwner } = props
  const { inset, text } = useAppearance()
  const [isOpen, setOpen] = useState(false)
  const title = t('breastfeeding_pump.show_virtual_milk_stroage')
  // Owners are chosen by id; the name is looked up on each render, so it follows a change in
  // `owners`.
  const name = owners.find(({ id }) => id === owner)?.name
  return (
    <View style={[styles.frame, !isCramped() && styles.row]}>
      <AppText font="regular_14" style={styles.growing}>
        {title}
      </AppText>
      <Touchable
        aria-label={`${title}, ${name}`}
        onPress={() => setOpen(true)}
        style={[styles.row, styles.button, { backgroundColor: inset }]}
      >
        <AppText font="bold_14" numberOfLines={1} style={styles.growing}>
          {name}
        </AppText>
        <Icon name="down" size={20} color={text} />
      </Touchable>
      {isOpen && (
        <ChoiceDialog
          title={title}
          cancel={t('generic.cancel')}
          options={owners.map((each) => ({ value: each.id, label: each.name }))}
          value={owner}
          onChange={chooseOwner}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  )
}

/**
 * `growing` serves both the title and the name, so each can shrink within its row. `row` is left
 * off the frame when cramped, which puts the button below the title.
 */
const styles = StyleSheet.create({
  frame: { gap: 8, marginTop: 8 },
  row: { flexDirection: 'row', alignItems: 'center' },
  growing: { flexGrow: 1, flexShrink: 1 },
  button: { gap: 8, minWidth: 110, minHeight: 48, paddingHorizontal: 14, borderRadius: 12 },
})
