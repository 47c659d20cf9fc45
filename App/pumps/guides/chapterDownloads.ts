/** The chapters that are being downloaded. They go on when their screen closes. */
import { files } from '#/platform/files'
import { imageDownload, stopDownloadingTutorials } from '#/shell/pumps'
import { bestEffort, orThrow } from '#/storage/failure'
import { createSignal } from '#/storage/signal'
import { deleteTutorialsItem, saveTutorials } from '#/storage/tutorialsStore'

import { type Chapter, type Tutorial } from './chapters'

/** Bytes of all the chapter's missing videos; `expected` grows as each of them begins. */
export interface Progress {
  received: number
  expected: number
}

export type DownloadOutcome = 'complete' | 'cancelled' | 'failed'

const running = new Map<string, { progress: Progress; cancel(): void }>()
const progressChanges = createSignal<void>()
const endListeners = new Set<() => Promise<unknown>>()

const keyOf = ({ pumpName }: Tutorial, { first }: Chapter) => `${pumpName} ${first.chaptersId}`

export const onProgress = progressChanges.subscribe

/** A download counts as running until its listeners have read what it left on the phone. */
export function onDownloadEnd(listener: () => Promise<unknown>): () => void {
  endListeners.add(listener)
  return () => void endListeners.delete(listener)
}

export const progressOf = (tutorial: Tutorial, chapter: Chapter) =>
  running.get(keyOf(tutorial, chapter))?.progress

export const cancelDownload = (tutorial: Tutorial, chapter: Chapter) =>
  running.get(keyOf(tutorial, chapter))?.cancel()

/** The player, and the list of chapters when offline, know a chapter by these rows. */
export const saveChapterRows = (tutorial: Tutorial, { scenes }: Chapter) =>
  saveTutorials(scenes.map((scene) => ({ ...scene, ...tutorial, downloaded: true })))

async function fetchScenes(
  tutorial: Tutorial,
  chapter: Chapter,
  signal: AbortSignal,
  report: (progress: Progress) => void,
): Promise<void> {
  const { scenes } = chapter
  if (scenes.some(({ localDir }) => !localDir)) throw new Error('An id is no plain name')
  // Every scene has its row before any file, so offline a missing video can't go unnoticed.
  await orThrow(saveChapterRows(tutorial, chapter))

  const parts = new Map<string, Progress>()
  const sum = (size: keyof Progress) =>
    [...parts.values()].reduce((all, part) => all + part[size], 0)
  const missing = scenes.filter(({ downloaded }) => !downloaded)
  const covers = missing.map((scene) => imageDownload(scene, signal))
  const videos = await Promise.allSettled(
    missing.map(({ videoLink, localDir }) =>
      files.download(videoLink, localDir, {
        signal,
        onProgress(received, expected = received) {
          parts.set(localDir, { received, expected })
          report({ received: sum('received'), expected: sum('expected') })
        },
      }),
    ),
  )
  // No cover may arrive after its folder has been removed.
  if (signal.aborted) await Promise.all(covers)
  for (const video of videos) if (video.status === 'rejected') throw video.reason
}

/** Gets the videos that are missing. After a failure the complete ones stay; a cancel removes the chapter. */
export async function downloadChapter(
  tutorial: Tutorial,
  chapter: Chapter,
): Promise<DownloadOutcome | undefined> {
  const key = keyOf(tutorial, chapter)
  if (running.has(key)) return undefined
  const stop = new AbortController()
  const download = { progress: { received: 0, expected: 0 }, cancel: () => stop.abort() }
  running.set(key, download)
  progressChanges.emit()

  let outcome: DownloadOutcome = 'complete'
  try {
    await fetchScenes(tutorial, chapter, stop.signal, (progress) => {
      download.progress = progress
      progressChanges.emit()
    })
  } catch (error) {
    if (!stop.signal.aborted) console.log('The tutorial was not downloaded', error)
    outcome = 'failed'
  }
  if (stop.signal.aborted) {
    outcome = 'cancelled'
    await stopDownloadingTutorials(tutorial.pumpName, chapter.first.chaptersId)
    await bestEffort(deleteTutorialsItem(tutorial.pumpName, chapter.first.chaptersId))
  }
  await Promise.allSettled([...endListeners].map((listener) => listener()))
  running.delete(key)
  progressChanges.emit()
  return outcome
}
