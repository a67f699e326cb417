/**
 * Wording for the state of a meeting or of one of its dates, and for whether its data has been
 * confirmed.
 */
export const notices = {
  suspended: 'Miting czasowo zawieszony',
  moved: 'Miting przeniesiony',
  closed: 'Miting zamknięty',
  slotSuspended: 'Ten termin jest zawieszony',
  slotCancelled: 'Ten termin został odwołany na stałe',
  seeNew: 'Zobacz nowy miting',
  unconfirmed: 'Dane czekają na potwierdzenie przez administratora mitingu',
  // Needs a known return date; `suspended` is the wording without one.
  suspendedUntil: (date: string) => `Miting czasowo zawieszony (planowany powrót: ${date})`,
  confirmed: (date: string) => `Dane potwierdzone przez administratora mitingu: ${date}`,
} as const;
