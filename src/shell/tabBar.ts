import { maxFontScaleBars } from '@/frame/kit/theme';

const TAB_BAR_BASE_HEIGHT = 49;
export const TAB_LABEL_LINE = 16;
const ICON_AND_PADDING = 33;

/** The bar grows with the phone's font size, as far as its labels do. */
export function tabBarHeight(fontScale: number, bottomInset: number): number {
  const labelScale = Math.min(Math.max(fontScale, 1), maxFontScaleBars);
  const content = Math.ceil(ICON_AND_PADDING + TAB_LABEL_LINE * labelScale);
  return Math.max(TAB_BAR_BASE_HEIGHT, content) + bottomInset;
}

/** Android announces a tab's place by itself; elsewhere the label has to say it. */
export function tabAccessibilityLabel(
  title: string,
  position: number,
  count: number,
  platform = 'android',
): string | undefined {
  if (platform !== 'ios' || position < 0) return undefined;
  return `${title}, tab, ${position + 1} of ${count}`;
}
