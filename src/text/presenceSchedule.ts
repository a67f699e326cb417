/**
 * Wording for a reminder that asks whether to switch availability on, covering its form, saving,
 * removal and notification. The reminder never switches it on by itself, and the texts say so.
 */
export const presenceSchedule = {
  title: 'Przypomnienie o dostępności',
  entryOff: 'Ustaw przypomnienie o włączeniu',
  listRow: 'Dostępność (z ekranu Ludzie)',
  enabled: 'Przypominaj o włączeniu dostępności',
  when: 'Kiedy',
  hour: 'Godzina przypomnienia (0-23)',
  minute: 'Minuta (0-59)',
  untilLabel: 'Do godziny',
  noUntil:
    'O tej porze nie ma pełnej godziny od 30 minut do 12 godzin później tego samego dnia - zmień godzinę przypomnienia.',
  visibilityLabel: 'Kto Cię zobaczy',
  explanation:
    'O tej porze telefon zapyta, czy włączyć dostępność. Sam jej nie włączy. W trybie dyskretnym powiadomienie brzmi „Masz przypomnienie” - po dotknięciu potwierdzisz włączenie jednym przyciskiem.',
  approximate:
    'Przypomnienia mają stałą porę, ale nie są dokładne co do minuty - zwykle spóźniają się najwyżej o kilka minut.',
  save: 'Zapisz',
  saved: 'Zapisano.',
  remove: 'Usuń przypomnienie',
  removed: 'Przypomnienie usunięte.',
  removeTitle: 'Usunąć przypomnienie o dostępności?',
  removeBody:
    'Przypomnienie zniknie z tego telefonu. Dostępność, jeśli jest włączona, zostaje bez zmian.',
  cancel: 'Anuluj',
  confirmRemove: 'Usuń',
  noAccount: 'Zaloguj się, żeby ustawić przypomnienie o dostępności.',
  // Takes a whole hour as a number and pads it to two digits, so 9 gives "09:00"; minutes cannot
  // be expressed.
  notificationText: (hour: number) => `Włączyć dostępność do ${String(hour).padStart(2, '0')}:00?`,
  entryOn: (description: string) => `Przypomnienie o włączeniu: ${description}`,
  // Its result fits into `entryOn`: "codziennie" and "20:00" give "codziennie, do 20:00", which
  // then follows the reminder label.
  entryDescription: (when: string, until: string) => `${when}, do ${until}`,
  untilA11y: (time: string) => `Dostępność do ${time}`,
} as const;
