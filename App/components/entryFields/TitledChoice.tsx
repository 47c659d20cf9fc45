import { ChoiceRow, type ChoiceRowProps } from '#/components/selectors'

import { FormSection } from './FormSection'

/** A question with a few answers that share the screen's width, so that a thumb can't miss them. */
export function TitledChoice<Value>({
  title,
  ...choice
}: ChoiceRowProps<Value> & { title: string }) {
  return (
    <FormSection title={title}>
      <ChoiceRow {...choice} label={title} />
    </FormSection>
  )
}
