import { type ReactNode } from 'react'

export interface ShrinkingProps {
  text: string
  minimumScale: number
}

/** Phones shrink a text by themselves, with `adjustsFontSizeToFit`. */
export function Shrinking({ text }: ShrinkingProps): ReactNode {
  return text
}
