/** The slide after this one, over and over: 1, 2, 3, 1 … and in a mirrored layout 1, 3, 2, 1 … */
export function nextSlide(index: number, count: number, isRtl: boolean): number {
  return (index + (isRtl ? count - 1 : 1)) % count
}
