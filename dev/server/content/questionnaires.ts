/** The two questionnaires, in the forms that their screens expect. */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

import type english from '#/i18n/texts/en.json'
import type { Questionnaire } from '#/state/serverRecords'

import { type Language, languages } from './articles'

/** In the order of `languages`. */
type Texts = readonly [english: string, german: string, arabic: string]
const say = (texts: Texts, language: Language) => texts[languages.indexOf(language)] ?? texts[0]

const textsFolder = join(__dirname, '../../../App/i18n/texts')

/** The steps of an answer are named as the app names them, and it sends the name of the chosen one. */
function stepsIn(file: string): string[] {
  const table: typeof english = JSON.parse(readFileSync(join(textsFolder, file), 'utf8'))
  const texts = table.breastfeeding_confidence
  return [texts.one_star, texts.two_star, texts.three_star, texts.four_star, texts.five_star]
}

/** One or two stars in any of the app's languages: that need not be the language of the questions. */
export function isLowAnswer(value: unknown): boolean {
  const tables = readdirSync(textsFolder).filter((file) => file.endsWith('.json'))
  return !tables.some((file) => stepsIn(file).indexOf(String(value)) >= 2)
}

const confidence: { text: Texts; articleIds: string[] }[] = [
  {
    text: [
      'I notice when my baby is hungry',
      'Ich merke, wann mein Baby hungrig ist',
      'ألاحظ متى يكون طفلي جائعًا',
    ],
    articleIds: ['hunger-signs', 'first-feeds'],
  },
  {
    text: [
      'I find a comfortable position for feeding',
      'Ich finde eine bequeme Haltung zum Stillen',
      'أجد وضعية مريحة للرضاعة',
    ],
    articleIds: ['first-feeds', 'sore'],
  },
  {
    text: [
      'I know whom to ask when feeding is difficult',
      'Ich weiß, wen ich fragen kann, wenn das Stillen schwierig ist',
      'أعرف من أسأل عندما تصعب الرضاعة',
    ],
    articleIds: ['short-feeds', 'sore'],
  },
]

export function confidenceQuestionnaire(language: Language): Questionnaire {
  const options = stepsIn(`${language}.json`).map((step) => ({ localizedDescription: step }))
  const questions = confidence.map(({ text }, order) => {
    return { id: order + 1, order, localizedTitle: say(text, language), isRequired: true, options }
  })
  return { id: 'confidence', questions }
}

export function articlesForQuestion(id: unknown): string[] {
  return confidence[Number(id) - 1]?.articleIds ?? []
}

interface Interest {
  type: string
  text: Texts
  options?: Texts[]
  /** The id of the question after each option, where that is not simply the next one. */
  jumps?: number[]
}

const interests: Interest[] = [
  {
    type: 'radio',
    text: ['Is this your first baby?', 'Ist das dein erstes Baby?', 'هل هذا طفلك الأول؟'],
    options: [
      ['Yes', 'Ja', 'نعم'],
      ['No', 'Nein', 'لا'],
      ['<NoShow>', '<NoShow>', '<NoShow>'],
    ],
    jumps: [2, 4],
  },
  {
    type: 'checkbox',
    text: [
      'What would you like to read about? Choose at least three.',
      'Worüber möchtest du lesen? Wähle mindestens drei Themen.',
      'عمّ تودّين القراءة؟ اختاري ثلاثة مواضيع على الأقل.',
    ],
    options: [
      ['Feeding', 'Stillen und Füttern', 'الرضاعة'],
      ['Pumping', 'Abpumpen', 'شفط الحليب'],
      ['Sleep', 'Schlaf', 'النوم'],
      ['Family life', 'Familienleben', 'الحياة العائلية'],
      ['First foods', 'Erste Beikost', 'الأطعمة الأولى'],
    ],
  },
  {
    type: 'date',
    text: [
      'When do you go back to work?',
      'Wann gehst du wieder arbeiten?',
      'متى تعودين إلى العمل؟',
    ],
  },
  {
    type: 'radio',
    text: [
      'How much time do you have for reading?',
      'Wie viel Zeit hast du zum Lesen?',
      'كم لديك من الوقت للقراءة؟',
    ],
    options: [
      ['A minute or two', 'Ein, zwei Minuten', 'دقيقة أو دقيقتان'],
      ['A quiet half hour', 'Eine ruhige halbe Stunde', 'نصف ساعة هادئة'],
    ],
  },
]

/** Each option names the question after it; the app itself goes on from the date. */
export function interestsQuestionnaire(language: Language): Questionnaire {
  const questions = interests.map(({ type, text, options = [], jumps }, index) => ({
    id: index + 1,
    order: index + 1,
    type,
    localizedTitle: say(text, language),
    options: options.map((option, position) => ({
      localizedContent: say(option, language),
      jumpLogic: jumps?.[position] ?? index + 2,
    })),
  }))
  return { id: 'interests', questions }
}
