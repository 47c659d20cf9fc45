import { useState } from 'react'
import { View } from 'react-native'

import { AppText } from '#/components/AppText'

import { CustomOptionSelectorStyles, OptionButton } from './OptionButton'
import { amountLine, groupName, type OptionItem, type OptionStyles } from './options'

interface Props<Value> extends OptionStyles {
  data: readonly OptionItem<Value>[]
  /** An index outside the list selects nothing. A change of it moves the selection. */
  defaultSelectedIndex?: number
  onChange: (item: OptionItem<Value>, index: number) => void
  /** True: the selection is locked. */
  isTappable?: boolean
}

/**
 * A row of options, of which one is selected.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function CustomOptionSelector<Value>(props: Props<Value>) {
  const { data, defaultSelectedIndex, onChange, isTappable: isLocked = false, ...look } = props
  const [selection, setSelection] = useState({
    given: defaultSelectedIndex,
    index: defaultSelectedIndex,
  })
  if (defaultSelectedIndex !== selection.given) {
    setSelection({ given: defaultSelectedIndex, index: defaultSelectedIndex })
  }
  return (
    <View role="radiogroup" aria-label={groupName(data)} style={CustomOptionSelectorStyles.row}>
      {data.map((item, index) => (
        <OptionButton
          key={index}
          {...look}
          isSelected={index === selection.index}
          isLocked={isLocked}
          onPress={() => {
            setSelection((before) => ({ ...before, index }))
            onChange(item, index)
          }}
        >
          <OptionContent {...look} item={item} isSelected={index === selection.index} />
        </OptionButton>
      ))}
    </View>
  )
}

interface ContentProps extends OptionStyles {
  item: OptionItem
  isSelected: boolean
}

function OptionContent({ item, isSelected, ...look }: ContentProps) {
  const { label, label2, Icon, iconWidth, iconHeight } = item
  // What isn't selected is black, whatever colour the caller's style has.
  const color = isSelected
    ? [CustomOptionSelectorStyles.activeText, look.buttonTextActiveStyle]
    : [look.buttonTextInactiveStyle, CustomOptionSelectorStyles.forcedBlack]
  return (
    <>
      <AppText allowFontScaling={false} style={[CustomOptionSelectorStyles.label, color]}>
        {label}
      </AppText>
      {label2 && (
        <AppText
          allowFontScaling={false}
          style={[
            CustomOptionSelectorStyles.label2,
            isSelected
              ? CustomOptionSelectorStyles.activeText
              : CustomOptionSelectorStyles.forcedBlack,
          ]}
        >
          {amountLine(label2)}
        </AppText>
      )}
      {Icon && (
        <Icon
          width={iconWidth}
          height={iconHeight}
          fill={isSelected ? item.activeIconFill : item.InActiveIconFill}
        />
      )}
    </>
  )
}
