const tagForm = /^([a-z]{2,3})(?:-[a-z]{4})?(?:-([a-z]{2}|\d{3}))?(?:-|$)/i

/** The form in which markets list their locales: "zh_CN" for the phone's "zh-Hans-CN". */
export function localeOfTag(tag: string): string {
  const [, language, region] = tagForm.exec(tag) ?? []
  return language && region ? `${language}_${region}` : (language ?? tag)
}
