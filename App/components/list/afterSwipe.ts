/** On a phone the swipe has cancelled the press by itself. */
export function afterSwipe(): void {}
