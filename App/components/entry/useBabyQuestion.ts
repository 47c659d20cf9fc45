import { useState } from 'react'

import { type EntryBaby } from '#/components/babyChoice'

/** For an entry whose baby has been deleted meanwhile: it must not become a sibling's silently. */
export function useBabyQuestion(baby: EntryBaby) {
  const [babyQuestion, setQuestion] = useState<EntryBaby & { close: () => void }>()

  /** Resolves to the baby that the user names, or to nothing if she names none. */
  const askForBaby = () =>
    new Promise<string | undefined>((resolve) => {
      setQuestion({
        babyId: undefined,
        choose(babyId) {
          baby.choose(babyId)
          resolve(babyId)
        },
        close() {
          setQuestion(undefined)
          resolve(undefined)
        },
      })
    })

  return { babyQuestion, askForBaby }
}
