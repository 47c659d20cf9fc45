const tagForm = /^([a-z]{2,3})(?:-[a-z]{4})?(?:-([a-z]{2}|\d{3}))?(?:-|$)/i

/**
 * Language and region alone. Phones add the script and the user's regional preferences: an American one
 * can say "en-Latn-US-u-fw-mon-mu-celsius".
 */
export function plainTag(tag: string): string {
  const [, language, region] = tagForm.exec(tag) ?? []
  return language && region ? `${language}-${region}` : (language ?? tag)
}
