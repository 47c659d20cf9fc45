/** The tutorial videos of a pump, kept on the phone: a folder for each chapter, two files for each scene. */
import { files, isPlainName, pathIn } from '#/platform/files'
import { type TutorialScene } from '#/state/serverRecords'

export interface PumpTutorialItem extends TutorialScene {
  /** The video is on the phone. */
  downloaded: boolean
  /** Paths of the video and of its cover; "" when the server's ids can't name a file. */
  localDir: string
  localImageDir: string
}

/** Ids come from the server: one that is no plain name must not choose where a file goes. */
function sceneFile(pumpName: string, locale: string, { chaptersId, scenesId }: TutorialScene) {
  if (![pumpName, locale, chaptersId, scenesId].every(isPlainName)) return undefined
  return pathIn('documents', pumpName + chaptersId, pumpName + locale + chaptersId + scenesId)
}

/** Adds to each scene where its files belong, and whether the video is there. */
export function checkData(
  scenes: readonly TutorialScene[],
  pumpName: string,
  locale: string,
): Promise<PumpTutorialItem[]> {
  return Promise.all(
    scenes.map(async (scene) => {
      const file = sceneFile(pumpName, locale, scene)
      if (!file) return { ...scene, downloaded: false, localDir: '', localImageDir: '' }
      const localDir = `${file}.mp4`
      const downloaded = await files.exists(localDir).catch(() => false)
      return { ...scene, downloaded, localDir, localImageDir: `${file}.jpg` }
    }),
  )
}

/** Settles when the cover is there or has failed; nobody has to wait for it. */
export async function imageDownload(
  { cover, localImageDir }: Pick<PumpTutorialItem, 'cover' | 'localImageDir'>,
  signal?: AbortSignal,
): Promise<void> {
  try {
    await files.download(cover, localImageDir, { signal })
  } catch (error) {
    console.log('Download canceled due to error: ', error)
  }
}

/** The first scene of each chapter. */
export function removeDuplicates<Scene extends Pick<TutorialScene, 'chaptersId'>>(
  scenes: readonly Scene[],
): Scene[]
export function removeDuplicates<Scene extends Pick<TutorialScene, 'chaptersId'>>(
  scenes: readonly Scene[] | null | undefined,
): Scene[] | null | undefined
export function removeDuplicates<Scene extends Pick<TutorialScene, 'chaptersId'>>(
  scenes: readonly Scene[] | null | undefined,
) {
  return (
    scenes &&
    scenes.filter(
      ({ chaptersId }, position) =>
        scenes.findIndex((scene) => scene.chaptersId === chaptersId) === position,
    )
  )
}

/** Removes what has been downloaded of a chapter. */
export async function stopDownloadingTutorials(pumpName: string, chapterId: string): Promise<void> {
  if (![pumpName, chapterId].every(isPlainName)) return
  await files.remove(pathIn('documents', pumpName + chapterId)).catch(() => undefined)
}

const sizeUnits = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** How much of a download there is: "1.5 KB". */
export function formatSizeUnits(bytes: number, decimals = 2): string {
  if (!bytes) return '0 B'
  const power = Math.max(0, Math.min(Math.floor(Math.log2(bytes) / 10), sizeUnits.length - 1))
  const size = Number((bytes / 1024 ** power).toFixed(Math.max(0, decimals)))
  return `${size} ${sizeUnits[power]}`
}
