/**
 * Polish wording for a list of a person's own meeting proposals, covering their states, dates and
 * withdrawal. Fixed strings sit beside small functions that insert a caller's value, and `as
 * const` makes the compiler treat both as readonly literals.
 */
export const proposals = {
  title: 'Moje zgłoszenia mitingów',
  empty: 'Nie masz zgłoszeń.',
  statuses: {
    pending: 'czeka na decyzję',
    accepted: 'przyjęte',
    rejected: 'odrzucone',
    withdrawn: 'wycofane',
    expired: 'wygasłe',
  },
  // Takes a finished label such as `statuses.pending`; a raw key would be printed unchanged, as
  // "Status: pending".
  status: (status: string) => `Status: ${status}`,
  created: (dateTime: string) => `Zgłoszone: ${dateTime}`,
  decision: (note: string) => `Uzasadnienie: ${note}`,
  withdraw: 'Wycofaj',
  withdrawA11y: (name: string) => `Wycofaj zgłoszenie: ${name}`,
  withdrawTitle: 'Wycofać zgłoszenie?',
  withdrawBody: 'Zgłoszenie zniknie z kolejki administratorów.',
  withdrawYes: 'Wycofaj',
  goMeeting: 'Przejdź do mitingu',
  noRole:
    'Miting został założony, ale nie masz roli jego administratora. O nadanie roli poproś administratora głównego.',
  again: 'Zgłoś ponownie',
  againA11y: (name: string) => `Zgłoś ponownie: ${name}`,
} as const;
