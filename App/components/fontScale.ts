/** How far texts grow with the phone's font size; each text names its cap. */
export const fontScaleCap = { text: 1.7, button: 1.3 } as const
