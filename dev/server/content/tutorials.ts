/** The video tutorial of a pump: the same two chapters for every model that has one. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

import type { TutorialScene } from '#/state/serverRecords'

import { Content, type OpenRoutes, Refusal } from '../router'
import { type Language } from './articles'

/**
 * Both the type of a chapter's `video` and the check in the video route rest on this list; each
 * name also needs its .mp4 file in the samples.
 */
const videos = ['start-pumping', 'label-milk'] as const

/**
 * The tuple type makes a title compulsory, while the number of scenes is left open.
 */
interface Chapter {
  /** Named after the article whose picture it shows. */
  video: (typeof videos)[number]
  /** The title, then the text of each scene. */
  texts: Record<Language, [string, ...string[]]>
}

/**
 * The position of a chapter becomes its id, so reordering renumbers them. The texts go into HTML
 * unescaped, which is what lets `<b>` work.
 */
const chapters: Chapter[] = [
  {
    video: 'start-pumping',
    texts: {
      en: [
        'Your first session',
        'Sit comfortably and centre the shield on your breast.',
        'Switch the pump on and raise the level only as far as it <b>feels good</b>.',
      ],
      de: [
        'Das erste Abpumpen',
        'Setz dich bequem hin und lege die Haube mittig an.',
        'Schalte die Pumpe ein und erhöhe die Stufe nur, solange es <b>angenehm</b> ist.',
      ],
      ar: [
        'جلستك الأولى',
        'اجلسي براحة وضعي القمع في منتصف الثدي.',
        'شغّلي المضخة وارفعي المستوى بقدر ما <b>يريحك</b> فقط.',
      ],
    },
  },
  {
    video: 'label-milk',
    texts: {
      en: ['After pumping', 'Close the bottle, write the date on it and cool it soon.'],
      de: ['Nach dem Abpumpen', 'Verschließe die Flasche, notiere das Datum und kühle sie bald.'],
      ar: ['بعد الشفط', 'أغلقي الزجاجة واكتبي التاريخ عليها وبرّديها سريعًا.'],
    },
  },
]

/**
 * Compared by the exact name: any model that isn't listed here gets the chapters.
 */
const modelsWithout = ['Sorvena', 'Kinvo', 'CalyraMini']

export function tutorialOf(model: string, language: Language, origin: string): TutorialScene[] {
  if (modelsWithout.includes(model)) return []
  // Flattens the chapters into one list of scenes. Scene ids start again in each chapter, so the
  // three scenes are numbered 1/1, 1/2 and 2/1.
  return chapters.flatMap(({ video, texts }, chapter) => {
    const [title, ...scenes] = texts[language]
    return scenes.map((text, scene) => ({
      title,
      content: `<p>${text}</p>`,
      cover: `${origin}api/pictures/article/${video}`,
      videoLink: `${origin}api/videos/${video}`,
      chaptersId: String(chapter + 1),
      scenesId: String(scene + 1),
    }))
  })
}

export const videoRoutes: OpenRoutes = {
  'GET videos/{name}': ({ response }, name) => {
    // Checked before the name becomes part of a file path, so nothing but the listed videos is
    // read from the disk.
    if (!videos.some((video) => video === name)) throw new Refusal(404, 'There is no such video.')
    const video = readFileSync(join(__dirname, '../samples/videos', `${name}.mp4`))
    // The length of a Buffer counts bytes, as this header requires.
    response.setHeader('Content-Length', video.length)
    return new Content('video/mp4', video)
  },
}
