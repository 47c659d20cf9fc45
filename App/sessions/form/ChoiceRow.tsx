import { ChoiceRow as Options, type ChoiceRowProps } from '#/components/milk'

import { FormSection } from './FormSection'

/** A question with a few answers that share the screen's width, so that a thumb can't miss them. */
export function ChoiceRow<Value>({ title, ...choice }: ChoiceRowProps<Value> & { title: string }) {
  return (
    <FormSection title={title}>
      <Options {...choice} label={title} />
    </FormSection>
  )
}
