/**
 * Wording that explains and requests access to the phone's call state.
 */
export const presence = {
  permissionTitle: 'Dostęp do stanu połączeń',
  permissionRationale:
    'Aplikacja sprawdza wyłącznie, czy trwa rozmowa telefoniczna, żeby pokazać Cię innym jako zajętego. Nie odczytuje numerów ani treści rozmów.',
  permissionAllow: 'Zezwól',
  permissionDeny: 'Nie teraz',
} as const;
