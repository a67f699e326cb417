/** How far a text in a bar may shrink before it is cut. */
export const BAR_MIN_FONT_SCALE = 0.5;
