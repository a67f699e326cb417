/**
 * Holds the Polish texts for downloading the account's data, telling what the server keeps from
 * what stays on the phone.
 */
export const dataExport = {
  title: 'Pobierz moje dane',
  pinPrompt:
    'Wpisz PIN, żeby pobrać dane konta zapisane na serwerze: konto, profil, historię zgód i sesje.',
  phoneNote:
    'W pliku nie ma danych zapisanych tylko w telefonie (przypomnienia, wdzięczność, licznik dni, ulubione) - nie są wysyłane na serwer.',
  submit: 'Pobierz',
  failed: 'Nie udało się udostępnić danych. Spróbuj ponownie.',
  // The date goes in unchanged, so it must hold no slash.
  fileName: (date: string) => `tavelin-dane-${date}.json`,
} as const;
