/**
 * Holds the wording of the starter set of reminders: its card, the form with its four choices, and
 * the summary of what was saved. The people texts choose between one and several, and the summary
 * and switch texts join a title with a time, a lead or a state.
 */
export const starter = {
  title: 'Na dobry początek',
  intro:
    'Przypomnienia działają bez internetu i bez konta. Wszystko zostaje na tym telefonie. Włącz tylko to, co Ci pasuje - resztę możesz zostawić.',
  discretion:
    'Powiadomienia są domyślnie neutralne: telefon pokaże tylko „Masz przypomnienie”. Zmienisz to w: Więcej -> Przypomnienia.',
  hour: 'Godzina (0-23)',
  minute: 'Minuta (0-59)',
  enable: 'Włącz wybrane',
  skip: 'Pomiń',
  loadFailed: 'Nie udało się odczytać ustawień z telefonu.',
  retry: 'Spróbuj ponownie',
  empty: 'Nic do ustawienia',
  emptyBody: 'Teraz nie ma tu nic do ustawienia.',
  back: 'Wróć',
  card: {
    text: 'Ustaw kilka spokojnych przypomnień na co dzień',
    set: 'Ustaw',
    later: 'Nie teraz',
  },
  reading: {
    title: 'Poranna czytanka',
    description: 'Codziennie krótka czytanka na początek dnia.',
    text: 'Czas na czytankę',
  },
  gratitude: {
    title: 'Wieczorna wdzięczność',
    description:
      'Wieczorem chwila na zapisanie, co dziś było dobre. To to samo przypomnienie, co na ekranie Wdzięczność.',
  },
  startcall: {
    title: 'Zadzwoń do kogoś ze wspólnoty',
    description: 'Krótka rozmowa potrafi dużo zmienić.',
    people: 'Do ilu osób',
    changedByUser: 'Zmienione przez Ciebie - edytujesz na liście Przypomnienia',
    limit: 'Masz już 10 własnych przypomnień - usuń któreś na liście Przypomnienia, żeby dodać to',
    // Counts stand in the nominative here, and 'osoby' is right for 2 to 4 only. From 5 on the
    // noun would have to be 'osób'.
    personOption: (count: number) => (count === 1 ? '1 osoba' : `${count} osoby`),
    // After 'do' the noun is in the genitive, so 'osób' fits every count from 2 up. That is why
    // this differs from personOption: 2 gives '2 osoby' there and '2 osób' here.
    personLabel: (count: number) => `Zadzwoń do ${count === 1 ? '1 osoby' : `${count} osób`}`,
    // Stored reminders are recognised by these exact words, so changing them orphans saved ones.
    text: (count: number) =>
      `Zadzwoń dziś do ${count === 1 ? '1 osoby' : `${count} osób`} ze wspólnoty`,
  },
  meetings: {
    title: 'Przed ulubionymi mitingami',
    description: 'Przypomnę przed mitingami, które dodasz do Moich.',
    scope: 'Dotyczy mitingów, które dodasz do Moich',
    lead: 'Ile minut wcześniej',
  },
  summary: {
    title: 'Gotowe',
    intro: 'Włączone:',
    none: 'Nic nie zostało włączone. W każdej chwili możesz wrócić do tego zestawu.',
    changeLater: 'Zmienisz to w: Więcej -> Przypomnienia.',
    done: 'Gotowe',
    retry: 'Spróbuj ponownie',
    failed: 'Nie udało się zapisać zestawu. Nic nie zostało zmienione. Spróbuj ponownie.',
    savedNoList: 'Zestaw został zapisany.',
    // 'Poranna czytanka' and '8:00' give 'Poranna czytanka - 8:00'.
    timeLine: (title: string, when: string) => `${title} - ${when}`,
    // The abbreviated 'min' needs no ending, so any lead reads well.
    leadLine: (title: string, lead: number) => `${title} - ${lead} min przed`,
    // The 10 is written into the words here and in startcall.limit, so both need editing if the
    // limit changes.
    rejectedLimit: (title: string) => `${title}: nie dodano - masz już 10 własnych przypomnień.`,
    rejectedInvalid: (title: string) => `${title}: nie zapisano - godzina jest nieprawidłowa.`,
  },
  list: {
    readingRow: 'Poranna czytanka (z zestawu na dobry początek)',
    entry: 'Zestaw na dobry początek',
  },
  // The state comes last and is part of the label, so it needs a new label at each flip of the
  // switch.
  switchLabel: (title: string, schedule: string, isOn: boolean) =>
    `${title}, ${schedule}, ${isOn ? 'włączone' : 'wyłączone'}`,
  // Takes bare minutes instead of a finished schedule. The fixed 'minut' suits leads such as 15,
  // 30 or 60, but not 1 or 2.
  switchLabelLead: (title: string, lead: number, isOn: boolean) =>
    `${title}, ${lead} minut wcześniej, ${isOn ? 'włączone' : 'wyłączone'}`,
} as const;
