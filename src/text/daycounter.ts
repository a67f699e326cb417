/**
 * Supplies the Polish wording for the private day counter: its settings form, its errors, the
 * anniversary reminder and the card that shows the number. The errors are looked up by key, and
 * one of them, 'label-too-long', is a function that needs the limit, so code that reads them by
 * key must tell a function from a string. The card has separate texts for a hidden and a shown
 * number, and the caller chooses between them.
 */
export const daycounter = {
  title: 'Licznik dni',
  entry: 'Licznik dni',
  entryHint: 'Prywatny licznik dni, tylko na tym telefonie',
  intro:
    'To opcja prywatna i lokalna. Dane zostają tylko na tym telefonie: nie są wysyłane ani udostępniane i nie trafiają do powiadomień.',
  enable: 'Pokazuj licznik dni',
  startDate: 'Data początku',
  day: 'Dzień',
  month: 'Miesiąc',
  year: 'Rok',
  setToday: 'Ustaw dzisiejszą datę',
  label: 'Etykieta (opcjonalnie)',
  hide: 'Ukryj liczbę',
  hideDescription:
    'Liczba pokaże się dopiero po dotknięciu i schowa się po 30 sekundach albo po wyjściu z ekranu.',
  save: 'Zapisz',
  saved: 'Zapisano.',
  loadFailed: 'Nie udało się odczytać ustawień z telefonu. Pokazane dane mogą być nieaktualne.',
  retry: 'Spróbuj ponownie',
  restart: 'Zacznij od nowa',
  restartTitle: 'Zacząć od nowa?',
  restartBody: 'Licznik zacznie liczyć od dzisiaj. Obecna data początku zostanie zastąpiona.',
  confirmRestart: 'Zacznij od nowa',
  cancel: 'Anuluj',
  errors: {
    'date-invalid': 'Wpisz poprawną datę.',
    'date-future': 'Data początku nie może być w przyszłości.',
    'label-too-long': (limit: number) => `Etykieta może mieć najwyżej ${limit} znaków.`,
    'anniversary-time-invalid': 'Godzina przypomnienia musi być z zakresu 0-23, a minuta 0-59.',
    stale: 'Dane zostały wyczyszczone - ta zmiana nie została zapisana.',
    error: 'Nie udało się zapisać. Spróbuj ponownie.',
    clearing:
      'Trwa czyszczenie danych prywatnych, które się nie dokończyło. Spróbuj ponownie albo użyj „Wyczyść dane prywatne” (Więcej, Przypomnienia).',
  },
  anniversary: {
    switchLabel: 'Przypomnij w dniu rocznicy',
    hour: 'Godzina przypomnienia (0-23)',
    minute: 'Minuta (0-59)',
    description:
      'Powiadomienie nie pokaże liczby ani etykiety. W trybie dyskretnym brzmi „Masz przypomnienie”.',
    repair:
      'Nie udało się ustawić przypomnienia. Aplikacja spróbuje to naprawić przy następnym otwarciu.',
    // The month comes as a word, already in the form that follows a day: next(3, 'maja', 2030)
    // gives 'Następna rocznica: 3 maja 2030'.
    next: (day: number, month: string, year: number) =>
      `Następna rocznica: ${day} ${month} ${year}`,
  },
  card: {
    defaultTitle: 'Licznik dni',
    hidden: 'Dotknij, żeby zobaczyć',
    hiddenA11y: 'Licznik ukryty, dotknij dwukrotnie, żeby zobaczyć',
    // With the number after the colon, 1, 2 and 40 all read correctly without a change of ending.
    value: (days: number) => `Dni: ${days}`,
    valueA11y: (title: string, days: number) => `${title}: ${days} dni`,
  },
  // Should get the same limit as errors['label-too-long'], or the hint and the error would give
  // different numbers.
  labelHint: (limit: number) => `Do ${limit} znaków`,
} as const;
