/*
 * Holds the Polish wording of the reminder screens, their notifications and the clearing of
 * private data. Most entries are fixed strings; where a number, time, day or title belongs in the
 * sentence, the entry is a function that puts its arguments into the text unchanged. Nothing is
 * formatted or checked here, so callers hand over finished pieces such as '08:00'. The row texts
 * build on each other: a schedule line, a next line and an optional target line are made to fit
 * together in rowLabel.
 */
import { batteryGuide } from './batteryGuide';

/**
 * The const assertion keeps each string as its own literal type and makes the lists readonly.
 * Lookups depend on the keys: the snooze options and their spoken forms share the keys '15', '60',
 * '180' and 'evening', so a new choice needs an entry in both. The errors are mixed, as
 * 'text-too-long' and limit are functions while the others are plain strings, so code that looks
 * one up by its key has to tell them apart. The label of the guide reads batteryGuide.host once,
 * when this module loads.
 */
export const reminders = {
  title: 'Przypomnienia',
  entry: 'Przypomnienia',
  entryHint: 'Własne przypomnienia o stałej porze',
  intro:
    'Własne przypomnienia o stałej porze. Działają na telefonie, także bez internetu, a ich treść nie jest nigdzie wysyłana.',
  empty: 'Nie masz jeszcze przypomnień.',
  add: 'Dodaj przypomnienie',
  addLabel: 'Dodaj nowe przypomnienie',
  daily: 'Codziennie',
  selectedDays: 'Wybrane dni',
  nextNone: 'Wyłączone',
  loadFailed: 'Nie udało się odczytać przypomnień z telefonu. Pokazane dane mogą być nieaktualne.',
  retry: 'Spróbuj ponownie',
  notification: {
    title: 'Przypomnienie',
    neutralBody: 'Masz przypomnienie',
    anniversaryBody: 'Dziś Twoja rocznica',
  },
  channels: {
    neutral: 'Przypomnienia',
    full: 'Przypomnienia z treścią',
  },
  actions: {
    read: 'Przeczytaj',
    listen: 'Odsłuchaj',
    snooze: 'Odłóż',
  },
  // All three lists start with Monday.
  weekdaysShort: ['Pn', 'Wt', 'Śr', 'Cz', 'Pt', 'So', 'Nd'],
  weekdaysLong: ['poniedziałek', 'wtorek', 'środa', 'czwartek', 'piątek', 'sobota', 'niedziela'],
  weekdaysAt: [
    'w poniedziałek',
    'we wtorek',
    'w środę',
    'w czwartek',
    'w piątek',
    'w sobotę',
    'w niedzielę',
  ],
  reveal: {
    title: 'Pokazuj treść przypomnień w powiadomieniach',
    switchLabel: 'Pokazuj treść',
    description:
      'Domyślnie powiadomienie mówi tylko „Masz przypomnienie”, bez Twojego tekstu. Włącz, jeśli chcesz widzieć treść. Czy treść pokaże się na zablokowanym ekranie, zależy też od ustawień telefonu.',
    failed:
      'Nie udało się w pełni zmienić ustawienia. Część powiadomień mogła zostać; aplikacja spróbuje to naprawić przy następnym otwarciu.',
  },
  snooze: {
    title: 'Przycisk „Odłóż” przesuwa powiadomienie czytanki o:',
    description:
      'Odłożone powiadomienie przychodzi w przybliżeniu - przy oszczędzaniu baterii może się spóźnić. Zmiana nie dotyczy powiadomień już odłożonych.',
    failed:
      'Nie udało się w pełni zmienić ustawienia. Aplikacja spróbuje to naprawić przy następnym otwarciu.',
    options: {
      '15': '15 min',
      '60': '1 godz.',
      '180': '3 godz.',
      evening: 'na wieczór (20:00)',
    },
    optionA11y: {
      '15': '15 minut',
      '60': '1 godzinę',
      '180': '3 godziny',
      evening: 'na wieczór, na godzinę 20:00',
    },
  },
  edit: {
    newTitle: 'Nowe przypomnienie',
    editTitle: 'Przypomnienie',
    text: 'Treść przypomnienia',
    when: 'Kiedy',
    hour: 'Godzina (0-23)',
    minute: 'Minuta (0-59)',
    enabled: 'Włączone',
    save: 'Zapisz',
    remove: 'Usuń przypomnienie',
    removeTitle: 'Usunąć przypomnienie?',
    removeBody: 'Przypomnienie zniknie z tego telefonu.',
    cancel: 'Anuluj',
    confirmRemove: 'Usuń',
    notFound: 'Tego przypomnienia już nie ma.',
    backToList: 'Wróć do listy',
    saveFailed: 'Nie udało się zapisać. Spróbuj ponownie.',
    // A limit of 200 gives 'Do 200 znaków'. The noun has one fixed form, which reads well for any
    // limit above 1.
    textHint: (limit: number) => `Do ${limit} znaków`,
  },
  link: {
    title: 'Po dotknięciu powiadomienia otwórz',
    none: 'To przypomnienie (domyślnie)',
    fromBookmarks: 'Materiał z zakładek…',
    fromBookmarksA11y: 'Materiał albo czytanka z zakładek',
    bookmarksTitle: 'Wybierz z zakładek',
    noBookmarks: 'Dodaj zakładkę w Materiałach albo w czytance, żeby wybrać ją tutaj.',
    bookmarksLoading: 'Wczytywanie zakładek…',
    bookmarksFailed: 'Nie udało się odczytać zakładek.',
    articleUnavailable: 'Materiał niedostępny',
    readingUnavailable: 'Czytanka niedostępna',
    unavailableHint: 'Ten cel jest teraz niedostępny - po dotknięciu otworzy się to przypomnienie.',
    screens: {
      meetings: 'Moje mitingi',
      readings: 'Dzisiejsza czytanka',
      gratitude: 'Wdzięczność',
      calls: 'Rozmowy na dziś',
      materials: 'Materiały',
      bookmarks: 'Zakładki',
      safety: 'Bezpiecznie we wspólnocie',
    },
    // Both parts are finished texts: 'Poranna' and '10 marca' give 'Poranna, 10 marca'.
    readingLabel: (series: string, day: string) => `${series}, ${day}`,
    // Keeps the name of the target in front, so 'Zakładki' becomes 'Zakładki - teraz niedostępne'
    // and the member still sees what was chosen.
    unavailable: (label: string) => `${label} - teraz niedostępne`,
    // Has no full stop at the end, because rowLabel can take the result as its last part and puts
    // the separator in itself.
    opens: (label: string) => `Otwiera: ${label}`,
  },
  errors: {
    'text-empty': 'Wpisz treść przypomnienia.',
    'text-too-long': (limit: number) => `Treść może mieć najwyżej ${limit} znaków.`,
    'time-invalid': 'Godzina musi być z zakresu 0-23, a minuta 0-59.',
    'days-empty': 'Zaznacz przynajmniej jeden dzień tygodnia.',
    'days-invalid': 'Wybrane dni są nieprawidłowe.',
    'link-invalid': 'Wybrany cel po dotknięciu jest nieprawidłowy. Wybierz inny.',
    'presence-invalid':
      'Koniec musi być pełną godziną, od 30 minut do 12 godzin po przypomnieniu, tego samego dnia.',
    // Shares its first sentence with limitReached below, which adds what to do about it. The two
    // should change together.
    limit: (limit: number) => `Masz już ${limit} przypomnień - to najwięcej.`,
    'not-found': 'Tego przypomnienia już nie ma.',
    error: 'Nie udało się zapisać. Spróbuj ponownie.',
    clearing: 'Najpierw trzeba dokończyć czyszczenie danych - spróbuj ponownie.',
    stale: 'Dane zostały wyczyszczone - ta zmiana nie została zapisana.',
  },
  permission: {
    firstAskInfo: 'Przy pierwszym przypomnieniu telefon zapyta o zgodę na powiadomienia.',
    deniedTitle: 'Powiadomienia są wyłączone',
    deniedBody:
      'Bez zgody na powiadomienia przypomnienia nie zadzwonią. Pozostałe części aplikacji działają bez zmian. Zgodę włączysz w ustawieniach telefonu.',
    openSettings: 'Otwórz ustawienia',
    settingsFailed:
      'Nie udało się otworzyć ustawień. Otwórz je ręcznie: Ustawienia, Aplikacje, ta aplikacja, Powiadomienia.',
  },
  repair: {
    title: 'Nie wszystkie przypomnienia są ustawione',
    body: 'Coś poszło nie tak przy ustawianiu przypomnień. Aplikacja spróbuje ponownie przy następnym otwarciu.',
    retry: 'Spróbuj teraz',
  },
  clear: {
    button: 'Wyczyść dane prywatne',
    entryHint:
      'Usuwa z tego telefonu przypomnienia, moje mitingi, wpisy wdzięczności, licznik dni, zakładki, prywatne kontakty i cel rozmów',
    confirmTitle: 'Wyczyścić dane prywatne?',
    confirmBody:
      'Wszystkie przypomnienia, moje mitingi (razem z ich przypomnieniami), wpisy wdzięczności, dane licznika dni, zakładki, prywatne kontakty (z etykietami i notatkami) i cel rozmów zostaną usunięte z tego telefonu, razem z wyświetlonymi powiadomieniami.',
    confirm: 'Wyczyść',
    signsOut: 'Zostaniesz też wylogowany z konta na tym telefonie.',
    pendingCodeAsk: {
      title: 'Nowy kod odzyskiwania nie jest zapisany',
      body: 'Masz kod odzyskiwania, którego serwer nie potwierdził albo który nie jest jeszcze zapisany. Czyszczenie usunie go z telefonu. Wrócić i go sprawdzić?',
      cancel: 'Wróć i sprawdź',
      discard: 'Wyczyść mimo to',
    },
    done: 'Dane prywatne zostały usunięte z tego telefonu.',
    failed: 'Nie udało się usunąć wszystkiego. Spróbuj ponownie.',
  },
  help: {
    open: 'Przypomnienie nie przyszło?',
    title: 'Przypomnienie nie przyszło?',
    stepsTitle: 'Co sprawdzić',
    openSettings: 'Otwórz ustawienia aplikacji',
    guide: 'Instrukcje dla producentów',
    guideLabel: `Instrukcje dla producentów telefonów, strona ${batteryGuide.host}`,
    timezoneTitle: 'Zmiana strefy czasowej',
    intro:
      'Producenci telefonów (m.in. Xiaomi, Samsung, Huawei) usypiają aplikacje, żeby oszczędzać baterię. Wtedy przypomnienie może przyjść z opóźnieniem albo wcale. Przypomnienia mają stałą porę, ale nie są dokładne co do minuty - zwykle spóźniają się najwyżej o kilka minut, a w oszczędzaniu baterii dłużej.',
    steps: [
      'Zezwól tej aplikacji na powiadomienia.',
      'Wyłącz dla niej oszczędzanie baterii (ustawienie „Bez ograniczeń” albo „Nie optymalizuj”).',
      'Xiaomi: włącz też „Autostart” dla tej aplikacji.',
      'Samsung: w ustawieniach baterii wyłącz usypianie nieużywanych aplikacji dla tej aplikacji.',
      'Huawei: w ustawieniach uruchamiania aplikacji wybierz zarządzanie ręczne i zezwól na pracę w tle.',
    ],
    meetings:
      'Przypomnienia przed mitingami (Moje mitingi) są ustawiane na podstawie pobranych terminów z najbliższych dwóch tygodni. Działają, jeśli co jakiś czas otworzysz aplikację; odwołany miting znika z przypomnień dopiero po pobraniu nowych terminów.',
    timezoneBody:
      'Po zmianie strefy czasowej (na przykład w podróży) jedno przypomnienie może przyjść jeszcze o starej godzinie. Otwórz aplikację, a kolejne będą już według nowej strefy.',
    // Spells the address out, so that it can still be typed by hand when the browser didn't open.
    guideFailed: (address: string) =>
      `Nie udało się otworzyć przeglądarki. Adres strony: ${address}`,
  },
  // The form 'przypomnień' suits a limit such as 10. Limits of 2 to 4 would need 'przypomnienia',
  // which this text doesn't choose.
  limitReached: (limit: number) =>
    `Masz już ${limit} przypomnień - to najwięcej. Usuń jedno, żeby dodać nowe.`,
  // The time comes ready to show: '08:00' gives 'Codziennie o 08:00'. A bare hour would be shown
  // just as bare.
  scheduleDaily: (time: string) => `Codziennie o ${time}`,
  // The days arrive as one joined text, so 'Pn, Śr' and '18:30' give 'Pn, Śr o 18:30'. Order and
  // separators are up to the caller, and an empty text would leave the line starting with a space.
  scheduleDays: (days: string, time: string) => `${days} o ${time}`,
  // Says only what it is told. Whether the time falls today is decided before this is called, and
  // the same goes for the two below.
  nextToday: (time: string) => `Najbliższe: dziś ${time}`,
  // '08:00' gives 'Najbliższe: jutro 08:00', the form that rowLabel takes as its third part.
  nextTomorrow: (time: string) => `Najbliższe: jutro ${time}`,
  // Adds no preposition, so the day must bring its own. The forms in weekdaysAt do: 'w piątek' and
  // '18:30' give 'Najbliższe: w piątek 18:30', while weekdaysLong would leave the sentence without
  // its 'w'.
  nextOn: (day: string, time: string) => `Najbliższe: ${day} ${time}`,
  // Joins the parts with full stops, which make a screen reader pause between them. The parts
  // should therefore not end in one themselves. A missing or empty target drops its separator too:
  // 'Leki', 'Codziennie o 08:00' and 'Najbliższe: jutro 08:00' end at '08:00', and with 'Otwiera:
  // Zakładki' the row goes on with '. Otwiera: Zakładki'.
  rowLabel: (title: string, schedule: string, next: string, opens?: string) =>
    `${title}. ${schedule}. ${next}${opens ? `. ${opens}` : ''}`,
  // Reads the same whether the reminder is on or off, so the state has to come from the switch
  // that carries this label.
  switchLabel: (title: string) => `Włączone: ${title}`,
} as const;
