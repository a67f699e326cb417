/**
 * Hears the phone's back button before the router does. The newest listener comes first; one that
 * answers true has dealt with the press.
 */
export type OnBackButton = (listener: () => boolean) => () => void;
