/**
 * Supplies the Polish wording for the daily call goal: progress, the notice after a call,
 * settings, reminders, saving errors and suggestions of whom to ring. The functions place the
 * numbers and times they are given into a sentence; counting and choosing between texts is left to
 * the caller. One helper words the size of the goal for both the visible option and its screen
 * reader label, so the two stay the same.
 */
function goalOption(goal: number): string {
  // The wording fits goals from 1 to 4: 1 gives '1 osoba' and 3 gives '3 osoby'. Polish takes
  // 'osób' from 5 on, so a wider range of goals needs another form here.
  return goal === 1 ? '1 osoba' : `${goal} osoby`;
}

export const calls = {
  title: 'Rozmowy na dziś',
  progress: (count: number, goal: number) => `Rozmowy na dziś: ${count} z ${goal}`,
  // Count and goal are not compared here. The caller decides when the goal is met and then shows
  // this in place of progress; enough(3, 2) gives 'Na dziś wystarczy - 3 z 2'.
  enough: (count: number, goal: number) => `Na dziś wystarczy - ${count} z ${goal}`,
  tick: 'Odhacz rozmowę',
  untick: 'Cofnij jedną',
  whom: 'Do kogo zadzwonić',
  moreEntry: 'Rozmowy na dziś',
  moreEntryHint: 'Cel rozmów na dziś i podpowiedzi, do kogo zadzwonić',
  // Reads the same as progress, so a change of wording there has to be repeated here if the two
  // are to agree.
  cardA11y: (count: number, goal: number) => `Rozmowy na dziś: ${count} z ${goal}`,
  notice: {
    // The count is printed as it comes, with nothing added for the call just ticked, so pass the
    // number that the reader should see.
    ticked: (count: number, goal: number) => `Odhaczyliśmy rozmowę (${count} z ${goal} na dziś).`,
    undo: 'Cofnij',
    tooShort: 'Nie odhaczyliśmy - jeśli rozmowa się odbyła, odhacz ją.',
    tick: 'Odhacz',
  },
  settings: {
    title: 'Ustawienia',
    show: 'Pokazuj cel na Dziś',
    goal: 'Cel na dziś',
    goalOption: goalOption,
    goalA11y: (goal: number) => `Cel na dziś: ${goalOption(goal)}`,
  },
  reminder: {
    daily: (time: string) => `Przypomnienie: codziennie o ${time}`,
    // Doesn't say which days are chosen, so the time is all it needs.
    days: (time: string) => `Przypomnienie: w wybrane dni o ${time}`,
    off: 'Przypomnienie wyłączone',
    edit: 'Zmień przypomnienie',
    add: 'Dodaj przypomnienie',
  },
  privacy:
    'Liczymy tylko, ile rozmów odhaczysz - nie zapisujemy, do kogo dzwonisz. Dane są tylko na tym telefonie.',
  auto: 'Gdy zadzwonisz przyciskiem w aplikacji, odhaczymy rozmowę po Twoim powrocie - możesz to cofnąć.',
  loading: 'Wczytuję...',
  loadFailed: 'Nie udało się wczytać celu rozmów.',
  retry: 'Spróbuj ponownie',
  errors: {
    error: 'Nie udało się zapisać - spróbuj ponownie.',
    clearing: 'Najpierw trzeba dokończyć czyszczenie danych - spróbuj ponownie.',
    stale: 'Dane zostały wyczyszczone - ta zmiana nie została zapisana.',
  },
  suggestions: {
    title: 'Do kogo zadzwonić',
    contacts: 'Twoje kontakty',
    available: 'Mogą porozmawiać teraz',
    signedOut: 'Podpowiedzi są dostępne po zalogowaniu',
    signIn: 'Zaloguj się',
    loading: 'Wczytuję...',
    noContacts: 'Zapisz osoby w Moich kontaktach (Ludzie -> Więcej przy osobie)',
    contactsFailed: 'Nie udało się wczytać kontaktów.',
    retry: 'Spróbuj ponownie',
    availableNow: 'Można teraz zadzwonić',
    notAvailable: 'Teraz nie można zadzwonić - numer pokażemy, gdy ta osoba będzie dostępna',
    checking: 'Sprawdzam dostępność...',
    unknown: 'Nie udało się sprawdzić dostępności',
    noneAvailable: 'Teraz nikt nie ma włączonej rozmowy.',
    morePeople: 'Więcej osób w zakładce Ludzie',
  },
} as const;
