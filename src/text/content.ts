/** Polish writes 1.25 as 1,25. */
function decimalComma(rate: number): string {
  // A number written out has at most one point, so replacing the first match is enough: 1.5
  // becomes '1,5' and 1 stays '1'. Nothing is rounded, so a rate that comes from arithmetic would
  // show all its digits.
  return String(rate).replace('.', ',');
}

/**
 * These texts cover the list of materials, a single article, the chapters of a book, the reading
 * settings and bookmarks. They hold no state and make no choice: whether something is loading,
 * missing, locked or empty is for the caller to find out before it picks an entry. Several groups
 * carry a 'retry' or 'loading' of their own, so changing one leaves the others as they were.
 */
export const content = {
  loading: 'Wczytywanie materiałów...',
  noData:
    'Nie ma jeszcze pobranych materiałów. Połącz się z internetem i spróbuj ponownie. Pomoc w kryzysie jest dostępna także bez internetu.',
  retry: 'Spróbuj ponownie',
  retrying: 'Pobieranie...',
  noCategories: 'Nie ma jeszcze żadnych materiałów.',
  categoryTitle: 'Kategoria',
  categoryMissing: 'Nie ma takiej kategorii.',
  categoryEmpty: 'Wkrótce - treść w przygotowaniu',
  soon: 'Wkrótce - treść w przygotowaniu',
  articleTitle: 'Materiał',
  articleMissing: 'Nie ma takiego materiału.',
  backToList: 'Wróć do listy materiałów',
  source: 'Źródło',
  readAtSource: 'Przeczytaj u źródła',
  linkOnlyNote: 'Ten materiał jest dostępny tylko u źródła.',
  excerptNote: 'To tylko początek. Całość przeczytasz u źródła.',
  independence:
    'Ta aplikacja jest niezależna: nie jest wydawana, zatwierdzona ani prowadzona przez żadną wspólnotę. Teksty pochodzą z podanych źródeł, a prawa do nich należą do wskazanych właścicieli.',
  bulletMark: '•',
  // Putting the number after a colon avoids Polish plural endings: 'materiałów: 1' and
  // 'materiałów: 5' both read correctly. The other counts of materials and chapters are built the
  // same way.
  categoryA11y: (name: string, count: number) => `${name}, materiałów: ${count}`,
  articleCount: (count: number) => `Materiałów: ${count}`,
  rights: (owner: string) => `Prawa: ${owner}`,
  readAtSourceLabel: (source: string) => `Przeczytaj u źródła: ${source}`,
  // The address stands last and without a full stop, so that a reader who types it into a browser
  // doesn't take the stop for part of it.
  openFailed: (address: string) =>
    `Nie udało się otworzyć strony źródła. Wpisz jej adres w przeglądarce: ${address}`,
  markdownLinkA11y: (text: string) => `Link: ${text}`,
  // The position is printed unchanged, so the caller sets where the numbering starts:
  // numberMark(1) gives '1.'.
  numberMark: (position: number) => `${position}.`,
  book: {
    forAccount: 'dla zalogowanych',
    forVerified: 'dla zweryfikowanych',
    signInVerifiedRequired:
      'Ta pozycja jest dostępna dla osób zalogowanych i zweryfikowanych przez administratora mitingu (testy zamknięte)',
    verificationRequired:
      'Ta pozycja jest dostępna dla osób zweryfikowanych przez administratora mitingu („znam tę osobę ze wspólnoty”). Żeby Cię zweryfikował, pokaż mu „Kod dla administratora” z ekranu Konto.',
    verificationCode: 'Kod dla administratora',
    verificationRetry: 'Jestem już zweryfikowany - spróbuj ponownie',
    signInRequired: 'Ta pozycja jest dostępna po zalogowaniu (testy zamknięte)',
    signIn: 'Zaloguj się',
    signInA11y: 'Zaloguj się do konta, żeby czytać tę pozycję',
    loading: 'Wczytywanie rozdziału...',
    offline: 'Rozdział będzie dostępny po połączeniu z internetem',
    unavailable: 'Nie udało się teraz pobrać rozdziału. Spróbuj ponownie później',
    retry: 'Spróbuj ponownie',
    updating: 'Aktualizuję spis rozdziałów...',
    account:
      'Teraz nie można pobrać rozdziału. Sprawdź stan konta w ustawieniach i spróbuj ponownie',
    // One of four labels for a book category: signed-in or verified readers, each with a number of
    // chapters or with 'Wkrótce'. A count of 0 would be read out as 'rozdziałów: 0', so an empty
    // category needs the 'Soon' label instead.
    categoryA11y: (name: string, count: number) =>
      `${name}, dla zalogowanych, rozdziałów: ${count}`,
    categoryA11ySoon: (name: string) =>
      `${name}, dla zalogowanych. Wkrótce - treść w przygotowaniu`,
    // Differs from categoryA11y in one phrase, 'dla zweryfikowanych'. The caller has to match the
    // label to the access that the book requires, since nothing here checks it.
    categoryA11yVerified: (name: string, count: number) =>
      `${name}, dla zweryfikowanych, rozdziałów: ${count}`,
    categoryA11ySoonVerified: (name: string) =>
      `${name}, dla zweryfikowanych. Wkrótce - treść w przygotowaniu`,
    chapterCount: (count: number) => `Rozdziałów: ${count}`,
  },
  reader: {
    open: 'Wygląd tekstu',
    title: 'Wygląd tekstu',
    close: 'Zamknij',
    sizeLabel: 'Rozmiar tekstu',
    modeLabel: 'Kolory tekstu',
    rateLabel: 'Tempo odsłuchu',
    // Expects a percentage and not a factor: 120 gives '120%', while 1.2 would give '1.2%' with a
    // decimal point.
    sizeOption: (percent: number) => `${percent}%`,
    // Spells out 'procent' where sizeOption has the sign, and names the setting, so the option
    // makes sense when it is heard by itself.
    sizeOptionA11y: (percent: number) => `Rozmiar tekstu: ${percent} procent`,
    // Takes the label from modes, such as 'Jasny', and not its key 'light', which would put an
    // English word into a Polish sentence.
    modeOptionA11y: (mode: string) => `Kolory tekstu: ${mode}`,
    // Goes through decimalComma, as the spoken label does, so both show the same number: 0.75
    // gives '0,75x' here and 'Tempo odsłuchu: 0,75 razy' there.
    rateOption: (rate: number) => `${decimalComma(rate)}x`,
    rateOptionA11y: (rate: number) => `Tempo odsłuchu: ${decimalComma(rate)} razy`,
    modes: {
      system: 'Jak w telefonie',
      light: 'Jasny',
      dark: 'Ciemny',
    },
  },
  bookmarks: {
    add: 'Zapisz w zakładkach',
    remove: 'Usuń z zakładek',
    title: 'Zakładki',
    entryHint: 'Otwiera listę zapisanych materiałów',
    entryLoadError: 'Zakładki - nie udało się wczytać',
    entryLoadErrorHint: 'Otwiera ekran zakładek, gdzie można ponowić wczytanie',
    buttonLoadError: 'Nie udało się wczytać zakładek - spróbuj ponownie',
    intro: 'Materiały zapisane na tym telefonie. Lista jest prywatna.',
    empty: 'Nie masz żadnych zakładek. Zapiszesz je przyciskiem na ekranie materiału.',
    loadError: 'Nie udało się wczytać zakładek. Spróbuj ponownie.',
    retry: 'Spróbuj ponownie',
    rowHint: 'Otwiera materiał',
    unavailable: 'Niedostępny materiał',
    unavailableNote: 'Tego materiału nie ma już w zestawie.',
    removeUnavailable: 'Usuń z zakładek',
    removeUnavailableA11y: 'Usuń z zakładek niedostępny materiał',
    disabledTitle: 'Materiały są chwilowo wyłączone',
    disabledNote: 'Zakładka zostaje na telefonie i wróci razem z materiałami.',
    pending: 'Zapisany materiał',
    pendingNote: 'Tytuły pojawią się po wczytaniu materiałów.',
    // Prints the number even when it is 0, as 'Zakładki (0)'. A failed load has no number to show
    // and uses entryLoadError.
    entry: (count: number) => `Zakładki (${count})`,
    rowA11y: (title: string, category: string) => `${title}, ${category}`,
    errors: {
      // The limit is passed in and not kept here, so the text follows whatever the caller
      // enforces. The ending 'zakładek' suits round limits such as 50 or 100.
      limit: (max: number) =>
        `Masz już ${max} zakładek. Usuń niektóre (także niedostępne materiały), żeby zapisać kolejne.`,
      error: 'Nie udało się zapisać zakładki. Spróbuj ponownie.',
      clearing: 'Trwa czyszczenie danych prywatnych. Spróbuj ponownie za chwilę.',
      stale: 'Dane zostały wyczyszczone - ta zmiana nie została zapisana.',
    },
    reading: {
      add: 'Zapisz czytankę w zakładkach',
      remove: 'Usuń czytankę z zakładek',
      rowHint: 'Otwiera czytankę',
      unavailable: 'Czytanka niedostępna',
      unavailableNote: 'Czytanki są wyłączone albo tej serii nie ma już na liście.',
      removeUnavailableA11y: 'Usuń z zakładek niedostępną czytankę',
      // Both parts are ready text; the day is not formatted here.
      row: (series: string, day: string) => `Czytanka: ${series}, ${day}`,
    },
  },
} as const;
