/*
 * Draws a reminder's picture: the category's code is looked up in `categories`, and the kind found
 * there picks the drawing.
 */
import { useAppearance } from '#/components/appearance'
import { ToolDrawing } from '#/Images/tools'
import { TrackingDrawing } from '#/Images/trackings'

import { categories } from './categories'

/** A bell stands for a reminder without a category. */
export function CategoryDrawing({ category, size }: { category?: number; size: number }) {
  const { isDark } = useAppearance()
  // A code that the list lacks gets the bell too.
  const kind = categories.find(({ code }) => code === category)?.kind
  if (!kind) return <ToolDrawing tool="reminders" size={size} isDark={isDark} />
  return <TrackingDrawing kind={kind} size={size} isDark={isDark} />
}
