const DAWN_ON_TOP_MAX_FONT_SCALE = 1;
const DAWN_ON_TOP_MIN_HEIGHT = 700;

/** Where room is short, the emergency number comes first and the consolation last. */
export function dawnOnTop(fontScale: number, windowHeight: number): boolean {
  return fontScale <= DAWN_ON_TOP_MAX_FONT_SCALE && windowHeight >= DAWN_ON_TOP_MIN_HEIGHT;
}
