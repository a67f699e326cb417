/** What a screen reader calls the arrow above a screen. */
export const back = 'Wstecz';
