/*
 * Draws options as a grid of radio buttons and keeps the selected index in its own state. A press
 * first moves the selection, then tells the caller, who can't move it afterwards by changing a
 * prop. The button's look comes from the style sheet shared with the row selector, with the
 * caller's styles on top.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { FittedText } from '#/components/fittedText'

import { CustomOptionSelectorStyles, OptionButton } from './OptionButton'
import { groupName, type OptionItem, type OptionStyles } from './options'

interface Props<Value> extends OptionStyles {
  /** The values tell the options apart. */
  data: readonly OptionItem<Value>[]
  /** The selection at first; from then on it is the user's. */
  defaultSelectedIndex?: number
  /**
   * Also called when the selected option is pressed again.
   */
  onChange: (choice: { item: OptionItem<Value>; index: number }) => void
}

/** Options in rows of three, of which one is selected. */
export function CustomOptionGridSelector<Value>(props: Props<Value>) {
  const { data, defaultSelectedIndex, onChange, ...look } = props
  // The default is read on the first render alone. Without one, or with an index outside `data`,
  // nothing is selected.
  const [selected, setSelected] = useState(defaultSelectedIndex)
  return (
    <View role="radiogroup" aria-label={groupName(data)} style={CustomOptionSelectorStyles.grid}>
      {data.map((item, index) => (
        <View key={String(item.value)} style={CustomOptionSelectorStyles.cell}>
          <OptionButton
            {...look}
            isSelected={index === selected}
            onPress={() => {
              // The position is kept, not the value: if `data` changes its order, the selection
              // stays at the same place in the grid.
              setSelected(index)
              onChange({ item, index })
            }}
          >
            <FittedText
              numberOfLines={2}
              style={[
                CustomOptionSelectorStyles.label,
                index === selected
                  ? [CustomOptionSelectorStyles.activeText, look.buttonTextActiveStyle]
                  : [CustomOptionSelectorStyles.inactiveText, look.buttonTextInactiveStyle],
              ]}
            >
              {item.label}
            </FittedText>
          </OptionButton>
        </View>
      ))}
    </View>
  )
}
