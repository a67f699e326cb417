/**
 * One short line for things that are still to come.
 */
export const soon = 'Wkrótce.';
