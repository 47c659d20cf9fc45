/** A dozen short articles, each in the three languages that the app is shown in most. */
export const languages = ['en', 'de', 'ar'] as const
export type Language = (typeof languages)[number]
export type Stage = 'expecting' | 'newborn' | 'settling' | 'exploring'

interface Text {
  title: string
  abstract: string
  paragraphs: string[]
}

export interface Article {
  id: string
  /** When in the baby's journey it comes first. */
  stages: Stage[]
  /** Answers a difficulty; the one with feeding is offered after a session that went badly. */
  helps?: 'feeding' | 'other'
  /** The page of a video, which shows in place of the cover. */
  video?: string
  /** A picture, a frame and links follow its text. */
  hasExtras?: boolean
  texts: Record<Language, Text>
}

export const articles: Article[] = [
  {
    id: 'first-feeds',
    stages: ['expecting', 'newborn'],
    helps: 'feeding',
    texts: {
      en: {
        title: 'The first feeds',
        abstract: 'You are both new to this, and you have time to get to know each other.',
        paragraphs: [
          'Hold your baby close, skin to skin if you like, and let things happen slowly. Many babies search, lick and rest before they drink.',
          'Ask your midwife to sit with you for a feed. A small change of position often makes a big difference.',
        ],
      },
      de: {
        title: 'Die ersten Mahlzeiten',
        abstract: 'Für euch beide ist alles neu, und ihr habt Zeit, euch kennenzulernen.',
        paragraphs: [
          'Halte dein Baby nah bei dir, gern Haut an Haut, und lass es langsam angehen. Viele Babys suchen, lecken und ruhen sich aus, bevor sie trinken.',
          'Bitte deine Hebamme, einmal dabei zu sein. Oft hilft schon eine kleine Änderung der Haltung.',
        ],
      },
      ar: {
        title: 'الرضعات الأولى',
        abstract: 'كل شيء جديد عليكما، ولديكما الوقت للتعارف.',
        paragraphs: [
          'ضمّي طفلك إليك، جلدًا إلى جلد إن أحببت، ودعي الأمور تسير ببطء. كثير من الأطفال يبحثون ويستريحون قبل أن يرضعوا.',
          'اطلبي من القابلة أن تجلس معك أثناء رضعة. تغيير بسيط في الوضعية يُحدث فرقًا كبيرًا في كثير من الأحيان.',
        ],
      },
    },
  },
  {
    id: 'hunger-signs',
    stages: ['newborn'],
    helps: 'feeding',
    texts: {
      en: {
        title: 'How your baby says “I am hungry”',
        abstract: 'Crying comes late. The first signs are quiet.',
        paragraphs: [
          'Stirring, turning the head, a hand at the mouth: these are early invitations to feed. A baby who is still calm finds it easier to start.',
          'You will soon know the signs of your own child better than any list.',
        ],
      },
      de: {
        title: 'So sagt dein Baby: „Ich habe Hunger“',
        abstract: 'Weinen kommt spät. Die ersten Zeichen sind leise.',
        paragraphs: [
          'Unruhe, ein suchendes Köpfchen, die Hand am Mund: So lädt dein Baby früh zum Füttern ein. Solange es ruhig ist, gelingt der Anfang leichter.',
          'Bald kennst du die Zeichen deines Kindes besser als jede Liste.',
        ],
      },
      ar: {
        title: 'كيف يقول طفلك: أنا جائع',
        abstract: 'البكاء يأتي متأخرًا، أما العلامات الأولى فهادئة.',
        paragraphs: [
          'الحركة وتدوير الرأس ووضع اليد على الفم دعوات مبكرة إلى الرضاعة. يبدأ الطفل الهادئ بسهولة أكبر.',
          'ستعرفين قريبًا علامات طفلك أفضل من أي قائمة.',
        ],
      },
    },
  },
  {
    id: 'quiet-nights',
    stages: ['newborn', 'settling'],
    helps: 'other',
    texts: {
      en: {
        title: 'Nights with little light',
        abstract: 'Keep the night dull, and everyone falls asleep again sooner.',
        paragraphs: [
          'A dim lamp, a low voice and everything within reach: that is all a night feed needs. Leave play and bright screens for the morning.',
          'Put your baby down to sleep on the back, in a bed of its own, with nothing soft around the face.',
        ],
      },
      de: {
        title: 'Nächte mit wenig Licht',
        abstract: 'Je langweiliger die Nacht, desto schneller schlafen alle wieder ein.',
        paragraphs: [
          'Ein schwaches Licht, eine leise Stimme und alles in Reichweite: Mehr braucht eine Mahlzeit in der Nacht nicht. Spielen und helle Bildschirme haben Zeit bis morgen.',
          'Lege dein Baby zum Schlafen auf den Rücken, in ein eigenes Bett und ohne Weiches am Gesicht.',
        ],
      },
      ar: {
        title: 'ليالٍ بضوء خافت',
        abstract: 'كلما كان الليل هادئًا، عاد الجميع إلى النوم أسرع.',
        paragraphs: [
          'مصباح خافت وصوت منخفض وكل ما تحتاجينه في متناول يدك: هذا يكفي لرضعة الليل. اتركي اللعب والشاشات الساطعة للصباح.',
          'ضعي طفلك لينام على ظهره في سرير خاص به، من دون أشياء ليّنة حول وجهه.',
        ],
      },
    },
  },
  {
    id: 'start-pumping',
    stages: ['newborn', 'settling'],
    helps: 'feeding',
    video: 'Pumping?autoplay=0',
    texts: {
      en: {
        title: 'Starting to pump',
        abstract: 'Comfort first: milk flows best when you can relax.',
        paragraphs: [
          'Choose a quiet moment and a shield that fits well. Begin gently and go only as far as it feels comfortable. Pumping should not hurt.',
          'Looking at a picture of your baby can help the milk to flow. The amount changes from day to day, and that is normal.',
        ],
      },
      de: {
        title: 'Der Anfang mit der Pumpe',
        abstract: 'Zuerst soll es bequem sein: Entspannt fließt die Milch am besten.',
        paragraphs: [
          'Nimm dir einen ruhigen Moment und eine Haube, die gut passt. Beginne sanft und geh nur so weit, wie es angenehm ist. Abpumpen soll nicht wehtun.',
          'Ein Bild deines Babys kann der Milch auf die Sprünge helfen. Die Menge ist jeden Tag anders, und das ist normal.',
        ],
      },
      ar: {
        title: 'البدء بشفط الحليب',
        abstract: 'الراحة أولًا: يتدفق الحليب أفضل عندما تسترخين.',
        paragraphs: [
          'اختاري لحظة هادئة وقمعًا مناسبًا. ابدئي بلطف ولا تتجاوزي ما تشعرين معه بالراحة. لا ينبغي أن يكون الشفط مؤلمًا.',
          'قد يساعد النظر إلى صورة طفلك على تدفق الحليب. تختلف الكمية من يوم إلى آخر، وهذا طبيعي.',
        ],
      },
    },
  },
  {
    id: 'label-milk',
    stages: ['settling'],
    helps: 'other',
    hasExtras: true,
    texts: {
      en: {
        title: 'Stored milk, easy to find',
        abstract: 'A date on every bottle saves guessing later.',
        paragraphs: [
          'Write the date on each bottle or bag and put the newest at the back, so that the oldest is used first. Small portions thaw faster, and less is left over.',
          'Cool the milk soon after pumping, and never freeze it again once it has thawed.',
        ],
      },
      de: {
        title: 'Milchvorrat mit Überblick',
        abstract: 'Ein Datum auf jeder Flasche erspart später das Rätseln.',
        paragraphs: [
          'Schreibe das Datum auf jede Flasche und jeden Beutel und stelle das Neueste nach hinten. So wird das Älteste zuerst verbraucht. Kleine Portionen tauen schneller auf, und es bleibt weniger übrig.',
          'Kühle die Milch bald nach dem Abpumpen, und friere Aufgetautes nicht wieder ein.',
        ],
      },
      ar: {
        title: 'حليب مخزّن يسهل العثور عليه',
        abstract: 'تاريخ على كل زجاجة يوفّر عليك التخمين لاحقًا.',
        paragraphs: [
          'اكتبي التاريخ على كل زجاجة أو كيس وضعي الأحدث في الخلف، ليُستخدم الأقدم أولًا. الكميات الصغيرة تذوب أسرع ويتبقى منها أقل.',
          'برّدي الحليب بعد الشفط بوقت قصير، ولا تجمّديه مرة أخرى بعد أن يذوب.',
        ],
      },
    },
  },
  {
    id: 'sore',
    stages: ['newborn'],
    helps: 'feeding',
    texts: {
      en: {
        title: 'When feeding hurts',
        abstract: 'Pain is a reason to ask for help, not to grit your teeth.',
        paragraphs: [
          'Slip a clean finger into the corner of the mouth to end the suction, and let your baby try again with the mouth wide open.',
          'If the pain stays, or you feel ill or feverish, call your midwife or doctor the same day.',
        ],
      },
      de: {
        title: 'Wenn Stillen wehtut',
        abstract: 'Schmerzen sind ein Grund, Hilfe zu holen, nicht die Zähne zusammenzubeißen.',
        paragraphs: [
          'Löse den Sog mit einem sauberen Finger im Mundwinkel und lass dein Baby mit weit offenem Mund neu beginnen.',
          'Bleibt der Schmerz, oder fühlst du dich krank oder fiebrig, dann ruf noch am selben Tag deine Hebamme oder Ärztin an.',
        ],
      },
      ar: {
        title: 'عندما تؤلم الرضاعة',
        abstract: 'الألم سبب لطلب المساعدة، لا لتحمّله بصمت.',
        paragraphs: [
          'أدخلي إصبعًا نظيفًا في زاوية فم الطفل لإيقاف الشفط، ودعيه يحاول من جديد وفمه مفتوح جيدًا.',
          'إذا استمر الألم أو شعرت بالمرض أو الحمّى، فاتصلي بالقابلة أو الطبيبة في اليوم نفسه.',
        ],
      },
    },
  },
  {
    id: 'short-feeds',
    stages: ['settling'],
    helps: 'feeding',
    texts: {
      en: {
        title: 'A restless feed',
        abstract: 'Some feeds are a tug-of-war. The next one is a new beginning.',
        paragraphs: [
          'Pause, hold your baby upright, and try again in a quieter room. Wind, noise or tiredness can be in the way.',
          'If many feeds go like this, or there are fewer wet nappies than usual, talk to someone who can watch a feed with you.',
        ],
      },
      de: {
        title: 'Eine unruhige Mahlzeit',
        abstract: 'Manche Mahlzeiten sind ein Hin und Her. Die nächste ist ein neuer Anfang.',
        paragraphs: [
          'Mach eine Pause, halte dein Baby aufrecht und versuch es in einem ruhigeren Zimmer noch einmal. Luft im Bauch, Lärm oder Müdigkeit können stören.',
          'Geht es oft so, oder sind weniger Windeln nass als sonst, dann sprich mit jemandem, der eine Mahlzeit begleiten kann.',
        ],
      },
      ar: {
        title: 'رضعة مضطربة',
        abstract: 'بعض الرضعات صعبة، والرضعة التالية بداية جديدة.',
        paragraphs: [
          'توقفي قليلًا، احملي طفلك بوضع مستقيم، وحاولي مرة أخرى في غرفة أهدأ. قد يكون السبب الغازات أو الضجيج أو التعب.',
          'إذا تكرر ذلك كثيرًا، أو قلّت الحفاضات المبللة عن المعتاد، فتحدثي إلى مختصة تستطيع مرافقتك أثناء رضعة.',
        ],
      },
    },
  },
  {
    id: 'crying',
    stages: ['newborn', 'settling'],
    helps: 'other',
    texts: {
      en: {
        title: 'When nothing seems to help',
        abstract: 'A crying baby does not mean that you do something wrong.',
        paragraphs: [
          'Go through the simple things: hunger, nappy, warmth, closeness. Then rock, hum or walk, one thing at a time.',
          'If it gets too much, lay your baby down safely, leave the room and breathe. Ask somebody to take over. If your baby seems ill to you, call a doctor.',
        ],
      },
      de: {
        title: 'Wenn nichts zu helfen scheint',
        abstract: 'Weint dein Baby, heißt das nicht, dass du etwas falsch machst.',
        paragraphs: [
          'Geh die einfachen Dinge durch: Hunger, Windel, Wärme, Nähe. Dann wiege, summe oder geh umher, eines nach dem anderen.',
          'Wird es dir zu viel, leg dein Baby sicher hin, geh hinaus und atme durch. Bitte jemanden, zu übernehmen. Wirkt dein Baby krank auf dich, ruf eine Ärztin an.',
        ],
      },
      ar: {
        title: 'عندما لا يبدو أن شيئًا يساعد',
        abstract: 'بكاء طفلك لا يعني أنك تخطئين.',
        paragraphs: [
          'راجعي الأمور البسيطة: الجوع والحفاض والدفء والقرب. ثم هزّيه أو دندني له أو امشي به، شيئًا بعد شيء.',
          'إذا أصبح الأمر فوق طاقتك، فضعي طفلك في مكان آمن واخرجي من الغرفة وتنفسي. اطلبي من شخص آخر أن يتولى الأمر. وإذا بدا لك طفلك مريضًا فاتصلي بالطبيب.',
        ],
      },
    },
  },
  {
    id: 'share-care',
    stages: ['expecting', 'settling'],
    helps: 'other',
    texts: {
      en: {
        title: 'Sharing the care',
        abstract: 'Whoever holds the baby can write it down.',
        paragraphs: [
          'Invite the people who help you. When everybody notes feeds and naps in one place, nobody has to ask at three in the morning.',
          'Decide together who takes which hours, and change the plan as often as you need.',
        ],
      },
      de: {
        title: 'Gemeinsam kümmern',
        abstract: 'Wer das Baby hält, kann es auch aufschreiben.',
        paragraphs: [
          'Lade die Menschen ein, die dir helfen. Wenn alle Mahlzeiten und Nickerchen an einem Ort stehen, muss nachts um drei niemand fragen.',
          'Besprecht, wer welche Stunden übernimmt, und ändert den Plan, so oft ihr wollt.',
        ],
      },
      ar: {
        title: 'رعاية مشتركة',
        abstract: 'من يحمل الطفل يستطيع أن يدوّن.',
        paragraphs: [
          'ادعي من يساعدونك. عندما يدوّن الجميع الرضعات والغفوات في مكان واحد، لا يضطر أحد إلى السؤال في الثالثة فجرًا.',
          'اتفقوا على من يتولى أي ساعات، وغيّروا الخطة كلما احتجتم.',
        ],
      },
    },
  },
  {
    id: 'naps',
    stages: ['settling', 'exploring'],
    helps: 'other',
    texts: {
      en: {
        title: 'Naps find their own rhythm',
        abstract: 'A pattern grows slowly, and it changes again.',
        paragraphs: [
          'Rubbing eyes and looking away are good moments to begin. The same short ritual each time tells your baby what comes next.',
          'Some naps are short. Look at the week rather than at the single day.',
        ],
      },
      de: {
        title: 'Nickerchen finden ihren Takt',
        abstract: 'Ein Rhythmus wächst langsam, und er ändert sich wieder.',
        paragraphs: [
          'Reibt sich dein Baby die Augen oder schaut es weg, ist ein guter Moment. Immer dasselbe kleine Ritual sagt ihm, was nun kommt.',
          'Manche Nickerchen sind kurz. Schau lieber auf die Woche als auf den einzelnen Tag.',
        ],
      },
      ar: {
        title: 'الغفوات تجد إيقاعها',
        abstract: 'ينمو النمط ببطء، ثم يتغير من جديد.',
        paragraphs: [
          'فرك العينين والنظر بعيدًا لحظتان مناسبتان للبدء. طقس قصير يتكرر كل مرة يخبر طفلك بما سيأتي.',
          'بعض الغفوات قصيرة. انظري إلى الأسبوع لا إلى اليوم الواحد.',
        ],
      },
    },
  },
  {
    id: 'back-to-work',
    stages: ['exploring'],
    helps: 'other',
    texts: {
      en: {
        title: 'Pumping and going back to work',
        abstract: 'Talk early, practise a little, and pack the bag the night before.',
        paragraphs: [
          'Ask at work for a private room and a fridge before your first day. A trial day at home shows what you still need.',
          'The first week is the hardest. Go easy on yourself, and keep an evening free for cuddles.',
        ],
      },
      de: {
        title: 'Abpumpen und zurück in den Beruf',
        abstract: 'Früh darüber reden, ein wenig üben und die Tasche am Vorabend packen.',
        paragraphs: [
          'Frag schon vor dem ersten Tag nach einem ruhigen Raum und einem Kühlschrank. Ein Probetag zu Hause zeigt, was noch fehlt.',
          'Die erste Woche ist die schwerste. Sei nachsichtig mit dir, und halte einen Abend zum Kuscheln frei.',
        ],
      },
      ar: {
        title: 'الشفط والعودة إلى العمل',
        abstract: 'تحدثي مبكرًا، وتدرّبي قليلًا، وجهّزي الحقيبة في المساء السابق.',
        paragraphs: [
          'اسألي في العمل عن غرفة خاصة وثلاجة قبل يومك الأول. ويوم تجريبي في البيت يُظهر ما ينقصك.',
          'الأسبوع الأول هو الأصعب. كوني لطيفة مع نفسك، واتركي مساءً للعناق.',
        ],
      },
    },
  },
  {
    id: 'first-tastes',
    stages: ['exploring'],
    texts: {
      en: {
        title: 'First tastes',
        abstract: 'Curiosity leads the way, and milk stays important.',
        paragraphs: [
          'When your baby sits with support, holds the head up and reaches for your food, ask at the next check-up whether it is time to begin.',
          'Offer a little, stay close, and let your baby decide how much. A mess is part of learning.',
        ],
      },
      de: {
        title: 'Der erste Geschmack',
        abstract: 'Die Neugier zeigt den Weg, und Milch bleibt wichtig.',
        paragraphs: [
          'Sitzt dein Baby mit Hilfe, hält es den Kopf und greift nach deinem Essen, dann frag bei der nächsten Untersuchung, ob es losgehen kann.',
          'Biete wenig an, bleib dabei, und lass dein Baby entscheiden, wie viel. Kleckern gehört zum Lernen.',
        ],
      },
      ar: {
        title: 'المذاقات الأولى',
        abstract: 'الفضول يقود الطريق، ويبقى الحليب مهمًا.',
        paragraphs: [
          'عندما يجلس طفلك مع دعم ويثبّت رأسه ويمدّ يده إلى طعامك، اسألي في الفحص القادم إن كان الوقت قد حان.',
          'قدّمي القليل، وابقي قريبة، ودعي طفلك يقرر الكمية. الفوضى جزء من التعلّم.',
        ],
      },
    },
  },
]
