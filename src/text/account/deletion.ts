/**
 * Holds the Polish texts for deleting an account, cancelling the deletion and clearing the phone
 * afterwards. Failure and doubt have separate texts: `notDeleted` states that the account remains,
 * `unknown` sends the user to sign in and see. In `askClear`, `bodyContactsLeft` replaces the
 * promise in `body` when the account's private contacts couldn't be removed. The kinds of data
 * kept on the phone are listed in `staysOnPhone` and in both of those bodies, so a new kind has to
 * be added to each.
 */
export const deletion = {
  title: 'Usuń konto',
  willVanish:
    'Zniknie: konto, profil, historia zgód i sesje na wszystkich urządzeniach. Tej operacji nie da się cofnąć.',
  staysOnPhone:
    'Prywatne kontakty tego konta (etykiety i notatki) usuniemy z telefonu razem z kontem. Pozostałe dane zapisane tylko w tym telefonie - przypomnienia, wpisy wdzięczności, licznik dni, ulubione, zakładki i cel rozmów - zostają w telefonie, dopóki sam ich nie usuniesz.',
  confirm: 'Rozumiem, usuń konto',
  pinPrompt: 'Wpisz PIN, żeby usunąć konto na stałe.',
  submit: 'Usuń konto na stałe',
  cancel: 'Wróć',
  bannerHint: 'Do tego dnia możesz anulować usunięcie. Konto działa normalnie.',
  cancelDeletion: 'Anuluj usunięcie',
  cancelPin: 'Wpisz PIN, żeby anulować usunięcie konta.',
  notDeleted: 'Konto nie zostało usunięte.',
  unknown: 'Nie wiemy, czy konto zostało usunięte. Zaloguj się ponownie, aby sprawdzić.',
  // The sentence adds its own full stop, so the date should come without one.
  banner: (date: string) => `Konto zostanie usunięte ${date}.`,
  askClear: {
    title: 'Konto zostało usunięte',
    body: 'Prywatne kontakty tego konta usuwamy z telefonu razem z kontem. Usunąć też pozostałe dane z tego telefonu (przypomnienia, wdzięczność, licznik dni, ulubione, zakładki, cel rozmów oraz prywatne kontakty innych kont)?',
    bodyContactsLeft:
      'Nie udało się usunąć prywatnych kontaktów tego konta - wybierz „Usuń dane z telefonu”, żeby je wymazać. Usuniemy wtedy też pozostałe dane z tego telefonu (przypomnienia, wdzięczność, licznik dni, ulubione, zakładki, cel rozmów oraz prywatne kontakty innych kont).',
    clear: 'Usuń dane z telefonu',
    keep: 'Zostaw dane',
    cleared: 'Dane z telefonu zostały usunięte.',
    clearFailed: 'Nie wszystkie dane z telefonu udało się usunąć. Dokończymy to w tle.',
  },
} as const;
