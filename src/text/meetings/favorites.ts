/**
 * Supplies the Polish wording for a person's favourite meetings and the reminders set before them.
 * Plain strings cover fixed labels and failures, while the functions insert values that callers
 * have already formatted. None of them checks its input, so an empty time or name would leave a
 * gap in the sentence.
 */
export const favorites = {
  add: 'Dodaj do moich mitingów',
  remove: 'Usuń z moich mitingów',
  tab: 'Moje mitingi',
  title: 'Moje mitingi',
  back: 'Wróć do listy mitingów',
  empty: 'Nie masz jeszcze moich mitingów. Dotknij gwiazdki przy mitingu, żeby go tu dodać.',
  unavailable: 'Ten miting nie jest już dostępny',
  noDates: 'Brak terminów w pobranym zestawie.',
  loadFailed: 'Nie udało się odczytać moich mitingów z telefonu.',
  saveFailed: 'Nie udało się zapisać. Spróbuj ponownie.',
  reminder: {
    title: 'Przypomnienie przed mitingiem',
    switchLabel: 'Przypominaj przed tym mitingiem',
    lead: 'Ile minut wcześniej',
    help: 'Przypomnienie przychodzi z zapasem, bo alarmy w telefonie są przybliżone i mogą się spóźnić.',
    tavelin: 'Przypomnienia działają, jeśli co jakiś czas otworzysz aplikację.',
    limitExcluded:
      'Limit przypomnień nie obejmuje teraz tego mitingu - zmniejsz liczbę przypomnień o innych mitingach.',
    passed: 'Najbliższe przypomnienie już minęło - przypomnimy o następnym terminie.',
    deniedHint:
      'Telefon nie pozwala na powiadomienia, więc przypomnienie nie przyjdzie. Zgodę włączysz w ustawieniach telefonu.',
    leadOption: (minutes: number) => `${minutes} min`,
    leadOptionLabel: (minutes: number) => `Przypomnij ${minutes} minut wcześniej`,
    coverage: (day: string) => `Przypomnienia zaplanowane do ${day}`,
    addedWithLead: (minutes: number) => `Przypomnę ${minutes} min przed`,
  },
  starHint: (name: string) => name,
  // The limit is passed in, so the message follows the value the caller enforces and holds no
  // number of its own.
  limit: (limit: number) =>
    `Masz już ${limit} moich mitingów - to najwięcej. Usuń jeden, żeby dodać nowy.`,
  notificationFull: (time: string, zone: string) => `Miting o ${time} (${zone})`,
  // Same sentence as `notificationFull` for a caller that has no zone to give; an empty zone there
  // would leave "()".
  notificationFullLegacy: (time: string) => `Miting o ${time}`,
} as const;
