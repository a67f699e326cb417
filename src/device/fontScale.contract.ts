/** How much larger than normal the member reads text on this phone; follows every change. */
export type UseFontScale = () => number;
