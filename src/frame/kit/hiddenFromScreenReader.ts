/** Spread into an element to hide it, with everything inside, from screen readers. */
export const hiddenFromScreenReader = { 'aria-hidden': true } as const;
