/*
 * Holds the wording for the part of the app where people show that they are free to talk or need a
 * talk. The texts follow that course: signed-out and gate messages come first, then the
 * availability card, the sheet that chooses how long and who can see, the list of people, and the
 * errors. `auto` covers hiding during calls, and `meetings` covers ending availability before a
 * favourite meeting. Times arrive as formatted strings, so nothing here parses or compares them;
 * the caller picks the sentence that fits the state.
 */
import { plural } from './plural';
import { product } from './product';

/**
 * `kinds`, `tabs` and `empty` share the keys `can_talk` and `need_talk`, so one kind value can
 * index all three. A new kind needs an entry in each, or the lookup gives undefined.
 */
export const people = {
  loading: 'Wczytuję...',
  signedOut: {
    title: 'Ludzie ze wspólnoty',
    // Noun and verb change together, which is why whole phrases go to `plural`: 1 gives "osoba
    // może", 3 gives "osoby mogą", and 5 gives "osób może" with the verb back in the singular. Any
    // count is formatted, including 0; the threshold of 3 people promised in `everyoneHint` is not
    // applied here.
    count: (count: number) =>
      `${count} ${plural(count, 'osoba może', 'osoby mogą', 'osób może')} teraz porozmawiać - zaloguj się, żeby zadzwonić`,
    general:
      'Po zalogowaniu zobaczysz osoby, które mogą teraz porozmawiać, i sam możesz dać znać, że jesteś dostępny.',
    signIn: 'Zaloguj się',
    helpNow: 'Pomoc teraz',
  },
  gate: {
    profile:
      'Żeby korzystać z zakładki Ludzie, uzupełnij profil (imię). Inni zobaczą Cię pod tą nazwą.',
    fillProfile: 'Uzupełnij profil',
    consents: 'Żeby korzystać z zakładki Ludzie, zaakceptuj aktualne zgody.',
    goToAccount: 'Przejdź do konta',
  },
  kinds: {
    can_talk: 'Mogę porozmawiać',
    need_talk: 'Potrzebuję porozmawiać',
  },
  scheduled: {
    passed: 'Pora z przypomnienia już minęła - wybierz czas',
    alreadyOn: (time: string) => `Dostępność jest już włączona do ${time}`,
    // Covers a reminder that arrives while the other kind is active: the text says that nothing
    // was changed, unlike `enabledFromReminder`, which reports a switch-on.
    needTalkOn: (time: string) =>
      `Masz włączone „Potrzebuję porozmawiać” do ${time} - przypomnienie niczego nie zmieniło`,
    enabledFromReminder: (time: string) => `Włączono z przypomnienia - jesteś widoczny do ${time}`,
  },
  card: {
    title: 'Twoja dostępność',
    off: 'Nie jesteś teraz widoczny dla innych.',
    // A lowercase fragment meant to follow other text; `hourA11y` is the capitalised form that
    // stands alone as a spoken label.
    until: (time: string) => `do ${time}`,
    visible: 'Jesteś widoczny',
    notVisible: 'Nie jesteś teraz widoczny',
    visibilityMembers: 'Widzą Cię tylko zalogowani.',
    visibilityEveryone: 'Widzą Cię zalogowani, a niezalogowani widzą tylko liczbę osób.',
    disable: 'Wyłącz',
    disableA11y: 'Wyłącz dostępność',
    extend: 'Przedłuż',
    extendA11y: 'Przedłuż dostępność',
    checking: 'Sprawdzam Twoją dostępność...',
    checkFailed: 'Nie udało się sprawdzić Twojej dostępności.',
    retry: 'Spróbuj ponownie',
    disabled: 'Dostępność wyłączona.',
    expired: 'Twoja dostępność wygasła.',
    ended: 'Dostępność się zakończyła.',
    unconfirmed: 'Nie wiemy, czy dostępność się włączyła. Sprawdź albo wyłącz.',
    unknownVisible: 'Nie wiemy, czy jesteś teraz widoczny. Sprawdź albo wyłącz.',
    unconfirmedState: 'Nie udało się potwierdzić, czy nadal jesteś widoczny.',
    check: 'Sprawdź',
    checkA11y: 'Sprawdź, czy dostępność jest włączona',
  },
  sheet: {
    durationLabel: 'Na jak długo?',
    // Only exactly 60 becomes an hour; 90 stays "90 minut". The fixed form "minut" suits values
    // such as 15, 30 or 45, but 2 or 3 would need "minuty", so new durations must be checked
    // against it.
    minutes: (minutes: number) => (minutes === 60 ? '1 godzina' : `${minutes} minut`),
    untilHour: 'Do godziny',
    untilHourA11y: 'Do wybranej godziny dzisiaj',
    pickHour: 'Do której dzisiaj?',
    hourA11y: (time: string) => `Do ${time}`,
    noHours: 'Na dziś nie ma już godzin do wyboru. Wybierz czas w minutach.',
    current: (time: string) => `Obecnie do ${time}.`,
    noLonger: 'Nie ma dłuższego czasu do wyboru niż obecna dostępność.',
    visibilityLabel: 'Kto Cię widzi?',
    members: 'Tylko zalogowani',
    everyone: 'Także licznik dla niezalogowanych',
    everyoneHint:
      'Niezalogowani nie zobaczą Twojego imienia ani numeru - tylko łączną liczbę osób, które mogą porozmawiać (pokazywaną dopiero od 3 osób).',
    enable: 'Włącz',
    // Expects the readable label from `kinds`, since a raw key such as `can_talk` would be spoken
    // as it is.
    enableA11y: (kind: string) => `Włącz: ${kind}`,
    cancel: 'Anuluj',
    busy: 'Zapisuję...',
  },
  tabs: {
    can_talk: 'Mogą porozmawiać',
    need_talk: 'Potrzebują rozmowy',
  },
  row: {
    // Adds the "#" itself, so the tag must come without one.
    tag: (tag: string) => `#${tag}`,
    until: (time: string) => `do ${time}`,
    more: 'Więcej',
    // Names the person because the visible label "Więcej" is the same in each row and would not
    // tell a screen reader user whose actions open.
    moreA11y: (name: string) => `Więcej działań: ${name}`,
    less: 'Zwiń',
    blockedNotice: 'Zablokowano. Ta osoba zniknęła z listy.',
  },
  empty: {
    can_talk:
      'Nikt teraz nie zgłosił gotowości do rozmowy. Zajrzyj później albo sam daj znać, że możesz porozmawiać.',
    need_talk: 'Nikt teraz nie szuka rozmowy.',
  },
  offline: 'Brak połączenia - lista jest ukryta, żeby nie pokazywać nieaktualnych danych',
  retry: 'Spróbuj ponownie',
  listLoading: 'Wczytuję listę...',
  errors: {
    profile: 'Najpierw uzupełnij profil (imię).',
    consents: 'Zaakceptuj aktualne zgody, żeby korzystać z tej funkcji.',
    rateLimited: 'Za dużo zmian w krótkim czasie. Spróbuj za chwilę.',
    invalidTime: 'Wybrana godzina już minęła albo jest za daleko. Wybierz inny czas.',
    unavailable: 'Ta funkcja jest teraz niedostępna.',
    network: 'Brak połączenia z internetem. Spróbuj ponownie.',
    signedOut: 'Zaloguj się ponownie.',
    generic: 'Coś poszło nie tak. Spróbuj ponownie.',
    inMeeting: 'Trwa miting z Moich mitingów - dostępność nie została włączona.',
    autoUnavailable:
      'Ukrywanie w trakcie rozmowy jest teraz niedostępne. Włącz dostępność bez niego.',
  },
  auto: {
    setting: 'Ukrywaj mnie, gdy rozmawiam',
    settingA11y: 'Ukrywaj mnie na liście, gdy rozmawiam przez telefon albo w komunikatorze',
    hint: 'Telefon sprawdza tylko, czy trwa rozmowa. Do serwera trafia wyłącznie „zajęty” albo „wolny” - nigdy z kim, w jakiej aplikacji ani jak długo. Przez czas dostępności aplikacja działa w tle i pokazuje powiadomienie.',
    visibleNote: 'Na czas rozmowy znikniesz z listy i wrócisz po jej zakończeniu.',
    busy: 'Trwa rozmowa - na liście Cię teraz nie ma. Wrócisz po jej zakończeniu.',
    checking: 'Nie jesteś teraz widoczny - czekamy na potwierdzenie z telefonu, że jest wolny.',
    noPhonePermission:
      'Bez dostępu do stanu połączeń ukrywamy Cię tylko w trakcie rozmów w komunikatorach, nie połączeń telefonicznych.',
    noNotifications:
      'Powiadomienia są wyłączone, więc nie zobaczysz informacji o działaniu w tle. Dostępność działa normalnie.',
    serviceFailed:
      'Nie udało się uruchomić działania w tle - dostępność została wyłączona. Włącz ją ponownie albo bez ukrywania w trakcie rozmowy.',
    autoOff:
      'Ukrywanie w trakcie rozmowy jest teraz niedostępne - dostępność została wyłączona. Możesz włączyć ją ponownie.',
    extendManual:
      'Na tym telefonie ukrywanie w trakcie rozmowy nie działa - przedłużona dostępność będzie zwykła.',
    notification: {
      channel: 'Działanie w tle',
      visibleTitle: 'Jesteś widoczny jako dostępny',
      // Gives the end time in the notification text, while `publicTitle` and `publicBody` reveal
      // only the app's name and that it runs in the background. Keep those two free of
      // availability details if they are reworded.
      visibleBody: (time: string) => `Do ${time}. Wyłączysz to w zakładce Ludzie.`,
      hiddenTitle: 'Dostępność włączona',
      hiddenBody: 'Teraz nie widać Cię na liście - wrócisz, gdy telefon będzie wolny.',
      unconfirmedTitle: 'Dostępność włączona',
      unconfirmedBody: 'Nie udało się potwierdzić, czy jesteś widoczny. Sprawdź w zakładce Ludzie.',
      publicTitle: product.displayName,
      publicBody: 'Aplikacja działa w tle.',
    },
  },
  meetings: {
    setting: 'Uwzględniaj Moje mitingi',
    settingA11y: 'Uwzględniaj Moje mitingi przy dostępności',
    settingHint:
      'Gdy trwa miting z Twoich mitingów, nie pokażemy Cię na liście. Liczy to telefon - serwer nie wie, na które mitingi chodzisz.',
    howItWorks: 'Jak to działa',
    howItWorksA11y: 'Jak działa uwzględnianie Moich mitingów',
    howItWorksText:
      'Telefon sprawdza Twoje mitingi, kiedy włączasz dostępność, i ustawia jej koniec przed mitingiem. Jeśli później coś się zmieni, uwzględnimy to przy następnym otwarciu aplikacji. Po mitingu włącz dostępność ponownie.',
    // Both arguments are strings, so the compiler won't notice a swap. The end of visibility comes
    // first and the start of the meeting second: "17:45" and "18:00" read as visible until 17:45,
    // with the meeting at 18:00.
    clamped: (end: string, start: string) =>
      `Będziesz widoczny do ${end} - o ${start} zaczyna się miting z Moich mitingów.`,
    skip: 'Nie idę na ten miting',
    // Takes the meeting's start to identify which meeting is being skipped, not the end of
    // availability.
    skipA11y: (start: string) =>
      `Nie idę na miting o ${start} - pokaż mnie przez cały wybrany czas`,
    // Here the time is the end of the meeting in progress; `enableAnyway` is the way past this
    // message.
    blocked: (time: string) => `Trwa miting z Moich mitingów (do ${time}).`,
    enableAnyway: 'Nie jestem na mitingu - włącz',
    enableAnywayA11y: 'Nie jestem na tym mitingu - włącz dostępność',
    thenMeeting: 'potem miting z Moich mitingów',
    // The time is the new, earlier end of availability. In `disabledNow` it is the end of the
    // meeting instead, because there availability has been switched off and has no end left to
    // show.
    shortened: (time: string) =>
      `Skróciliśmy dostępność do ${time} - zaczyna się miting z Moich mitingów.`,
    disabledNow: (time: string) =>
      `Wyłączyliśmy dostępność - trwa miting z Moich mitingów (do ${time}).`,
    // Describes a meeting that falls within a planned availability: the person will be asked at
    // switch-on, so nothing is decided yet.
    offDuring: (time: string) =>
      `Na mitingu do ${time} - przy włączaniu zapytamy, czy na nim jesteś.`,
    correctionFailed: 'Nie udało się skrócić dostępności przed mitingiem - wyłącz ją ręcznie.',
    readFailed: 'Nie udało się sprawdzić Moich mitingów - dostępność nie uwzględnia mitingów.',
    stale:
      'Plan Twoich mitingów może być nieaktualny - otwórz zakładkę Mitingi, żeby go odświeżyć.',
  },
  today: {
    visible: (time: string) => `Jesteś widoczny do ${time}`,
    // Being switched on and being visible are separate states: availability can run until the
    // given time while the person is hidden. `stale` is for when visibility could not be
    // confirmed, so it claims neither.
    notVisible: (time: string) => `Dostępność włączona do ${time} - nie jesteś teraz widoczny`,
    stale: (time: string) => `Dostępność do ${time} - nie udało się potwierdzić`,
    unconfirmed: 'Nie wiemy, czy dostępność się włączyła',
    unknownVisible: 'Nie wiemy, czy jesteś teraz widoczny',
    open: 'Otwórz zakładkę Ludzie',
  },
} as const;
