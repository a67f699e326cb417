/** A browser test drives the app itself, and opens this page beside it without the frame. */
export const isAlone = new URLSearchParams(location.search).has('alone');
