/**
 * A function marked 'widget' is handed to the widget extension as text and runs there. So it can use
 * only its arguments and the imports of @expo/ui, and each `action` it gets is already a link.
 */
'use no memo'

import { HStack, Image, Link, Spacer, Text, VStack } from '@expo/ui/swift-ui'
import {
  accessibilityLabel,
  background,
  clipShape,
  containerBackground,
  font,
  foregroundStyle,
  frame,
  lineLimit,
  minimumScaleFactor,
  monospacedDigit,
  multilineTextAlignment,
  padding,
} from '@expo/ui/swift-ui/modifiers'
import { type WidgetEnvironment } from 'expo-widgets'

import { type accent, type palettes } from './palette'
import { type HomeFace, type StopwatchFace } from './types'

export interface HomeProps {
  /** Missing in the gallery of widgets. */
  shown?: { face: HomeFace; palettes: typeof palettes; accent: typeof accent }
}

export function HomeWidget({ shown }: HomeProps, environment: WidgetEnvironment) {
  'widget'
  if (!shown)
    return <Text modifiers={[containerBackground('#ffcd00', 'widget')]}>Ridare Dizivi</Text>
  const { face, accent } = shown
  const palette = shown.palettes[environment.colorScheme ?? 'light']
  const fitted = [lineLimit(2), minimumScaleFactor(0.7), multilineTextAlignment('center')]
  const small = [font({ size: 11 }), foregroundStyle(palette.secondaryText)]
  const strong = [font({ size: 14, weight: 'semibold' }), foregroundStyle(palette.text)]
  return (
    <VStack spacing={8} modifiers={[containerBackground(palette.page, 'widget')]}>
      <HStack>
        <Text modifiers={strong}>{face.headline}</Text>
        <Spacer />
        <Link destination={face.more.action}>
          <Text
            modifiers={[
              font({ size: 13 }),
              foregroundStyle(accent.text),
              padding({ horizontal: 14, vertical: 6 }),
              background(accent.fill),
              clipShape('capsule'),
            ]}
          >
            {face.more.label}
          </Text>
        </Link>
      </HStack>
      <HStack spacing={6}>
        {face.tiles.map((tile) => (
          <Link key={tile.action} destination={tile.action}>
            <VStack
              spacing={2}
              modifiers={[
                padding({ all: 4 }),
                frame({ maxWidth: 1000, maxHeight: 1000 }),
                background(palette.tile),
                clipShape('roundedRectangle', 12),
              ]}
            >
              <Text modifiers={small.concat(lineLimit(1), minimumScaleFactor(0.7))}>
                {tile.title}
              </Text>
              <Text modifiers={strong.concat(fitted)}>{tile.value}</Text>
              <Text modifiers={small.concat(fitted)}>{tile.time}</Text>
            </VStack>
          </Link>
        ))}
      </HStack>
    </VStack>
  )
}

export interface StopwatchesProps {
  stopwatches: StopwatchFace[]
  accent: typeof accent
}

export function Stopwatches({ stopwatches, accent }: StopwatchesProps) {
  'widget'
  const symbols = { start: 'play.fill', pause: 'pause.fill', stop: 'stop.fill' } as const
  // A counting text takes all the width that it is offered.
  const count = (from: number, width: number) => (
    <Text
      date={new Date(from)}
      dateStyle="timer"
      modifiers={[monospacedDigit(), multilineTextAlignment('trailing'), frame({ width })]}
    />
  )
  const rows = (
    // The system gives the lock screen 160 points, also for four stopwatches.
    <VStack spacing={4} modifiers={[padding({ horizontal: 16, vertical: 10 })]}>
      {stopwatches.map((stopwatch) => (
        <HStack key={stopwatch.id} spacing={10}>
          <Link destination={stopwatch.action}>
            <Text modifiers={[font({ weight: 'semibold' }), lineLimit(1), minimumScaleFactor(0.6)]}>
              {stopwatch.title}
            </Text>
          </Link>
          <Spacer />
          {stopwatch.countsFrom === undefined ? (
            <Text modifiers={[font({ size: 13 }), monospacedDigit()]}>{stopwatch.pausedText}</Text>
          ) : (
            count(stopwatch.countsFrom, 76)
          )}
          {stopwatch.buttons.map((button) => (
            <Link key={button.command} destination={button.action}>
              <Image
                systemName={symbols[button.command]}
                size={14}
                color={accent.text}
                modifiers={[
                  frame({ width: 44, height: stopwatches.length > 2 ? 32 : 44 }),
                  background(accent.fill),
                  clipShape('capsule'),
                  accessibilityLabel(button.label),
                ]}
              />
            </Link>
          ))}
        </HStack>
      ))}
    </VStack>
  )
  const runningFrom = stopwatches.find((each) => each.countsFrom !== undefined)?.countsFrom
  const icon = <Image systemName="stopwatch" color={accent.fill} />
  return {
    banner: rows,
    expandedBottom: rows,
    minimal: icon,
    compactLeading: icon,
    compactTrailing:
      runningFrom === undefined ? <Image systemName={symbols.pause} /> : count(runningFrom, 60),
  }
}
