/** Whether TalkBack or VoiceOver is on. */
export type UseScreenReader = () => boolean
