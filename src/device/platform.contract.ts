/** What the app runs on, for the few things that people know differently from each. */
export type Platform = 'android' | 'browser';
