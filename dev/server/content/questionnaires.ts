/** The two questionnaires, in the forms that their screens expect. */
import arabic from '#/i18n/texts/ar.json'
import german from '#/i18n/texts/de.json'
import english from '#/i18n/texts/en.json'
import type { Questionnaire } from '#/state/serverRecords'

import { type Language, languages } from './articles'

/** In the order of `languages`. */
type Texts = readonly [english: string, german: string, arabic: string]
const say = (texts: Texts, language: Language) => texts[languages.indexOf(language)] ?? texts[0]

const appTexts = { en: english, de: german, ar: arabic }

/** The steps of an answer are named as the app names them, and it sends the name of the chosen one. */
export function confidenceSteps(language: Language): string[] {
  const texts = appTexts[language].breastfeeding_confidence
  return [texts.one_star, texts.two_star, texts.three_star, texts.four_star, texts.five_star]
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
  const options = confidenceSteps(language).map((step) => ({ localizedDescription: step }))
  const questions = confidence.map(({ text }, order) => {
    return { id: order + 1, order, localizedTitle: say(text, language), isRequired: true, options }
  })
  return { id: 'confidence', questions }
}

export function articlesForQuestion(id: unknown): string[] {
  return confidence[Number(id) - 1]?.articleIds ?? []
}

const interests: { type: string; text: Texts; options?: Texts[] }[] = [
  {
    type: 'radio',
    text: ['Is this your first baby?', 'Ist das dein erstes Baby?', 'هل هذا طفلك الأول؟'],
    options: [
      ['Yes', 'Ja', 'نعم'],
      ['No', 'Nein', 'لا'],
    ],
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

/** Each answer leads to the next question; the app itself goes on from the date. */
export function interestsQuestionnaire(language: Language): Questionnaire {
  const questions = interests.map(({ type, text, options = [] }, index) => ({
    id: index + 1,
    order: index + 1,
    type,
    localizedTitle: say(text, language),
    options: options.map((option) => ({
      localizedContent: say(option, language),
      jumpLogic: index + 2,
    })),
  }))
  return { id: 'interests', questions }
}
