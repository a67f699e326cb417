/** Words that no feature owns: the kit shows them in every one, or several have need of them. */
export const common = {
  cancel: 'Anuluj',
  offline: 'Potrzebne połączenie z internetem.',
  goToAccount: 'Przejdź do konta',
  uncertain: 'Brak odpowiedzi serwera - nie wiemy, czy zmiana się zapisała.',
  discardTitle: 'Odrzucić zmiany?',
  discardBody: 'Zmiany nie zostały zapisane.',
  discardYes: 'Odrzuć',
  leaveTitle: 'Wyjść z formularza?',
  leaveYes: 'Wyjdź',
  typedBody: 'To, co tu wpisano, zniknie.',
  checkMark: '✓',
  errors: {
    generic: 'Coś poszło nie tak. Spróbuj ponownie.',
  },
} as const;
