/*
 * Holds the wording that tells people about administrators' decisions on their account and lets
 * them appeal. A decision is described by parallel tables: `kind` names it and `effect` explains
 * its result under the same keys, while `source` says who took it. The appeal texts then follow
 * its course from deadline and entry to pending, upheld or reversed, and `blocked` covers people
 * who must confirm a number or PIN first. Strings that contain the contact address are built once,
 * when the module loads, so `legal` must be ready by then.
 */
import { legal } from '../frame/config/legal';
import { waitingTimeFromMinutes } from './waiting';

/**
 * `kind` and `effect` must keep the same keys, with `other` as the neutral wording for a decision
 * that has no entry of its own. `reversedEffect` is deliberately narrower: it has only `photo`,
 * `offer` and `sponsor`, so a lookup by kind must cope with a missing entry.
 */
export const notices = {
  entry: 'Decyzje administratorów',
  entryHint: 'Ostrzeżenia, ograniczenia konta i usunięte treści - uzasadnienia i odwołania',
  banner:
    'Administratorzy podjęli decyzję dotyczącą Twojego konta albo odpowiedzieli na Twoje odwołanie. Zobacz szczegóły.',
  bannerButton: 'Zobacz',
  bannerButtonA11y: 'Zobacz decyzje administratorów',
  title: 'Decyzje administratorów',
  intro:
    'Tu widzisz decyzje wobec Twojego konta i ich uzasadnienie. Od każdej możesz się odwołać. Nie pokazujemy, kto Cię zgłosił.',
  loading: 'Wczytuję decyzje...',
  reload: 'Odśwież',
  empty: 'Brak decyzji wobec Twojego konta.',
  emptyBlocked: `Nie znaleźliśmy zapisanego uzasadnienia tej blokady (mogła zapaść przed wprowadzeniem tej funkcji). Napisz na adres ${legal.contactEmail} - podamy uzasadnienie i rozpatrzymy odwołanie.`,
  kind: {
    warning: 'Ostrzeżenie',
    freeze: 'Zamrożenie konta',
    ban: 'Zamrożenie konta i zakaz dla numeru',
    photo: 'Usunięcie zdjęcia profilowego',
    offer: 'Usunięcie ogłoszenia sponsora',
    sponsor: 'Odebranie uprawnienia „może sponsorować”',
    other: 'Decyzja administratorów',
  },
  effect: {
    warning:
      'Konto działa dalej. Ostrzeżenie widzą administratorzy, gdy rozpatrują kolejne zgłoszenia dotyczące Ciebie.',
    freeze:
      'Nie możesz się zalogować, dopóki prowadzący aplikację nie odmrozi konta. Twoje dane zostają; konto możesz usunąć na stronie usuwania konta kodem odzyskiwania.',
    ban: 'Jak przy zamrożeniu, a dodatkowo na ten numer - i na telefonach, z których potwierdzano go w ostatniej dobie przed decyzją - nie da się założyć nowego konta.',
    photo:
      'Zdjęcie usunięto. Ilustrację możesz wybrać od razu. Jeśli prowadzący zablokował też dodawanie nowego zdjęcia, termin blokady zobaczysz przy wyborze awatara.',
    offer:
      'Ogłoszenie zniknęło z listy sponsorów. Uprawnienie „może sponsorować” zostaje - możesz dodać nowe ogłoszenie zgodne z regulaminem.',
    sponsor:
      'Nie możesz dodać ogłoszenia sponsora; dotychczasowe ogłoszenie usunięto. Uprawnienie może ponownie nadać administrator mitingu, administrator główny albo prowadzący - kodem z Twojej aplikacji.',
    other:
      'Szczegóły tej decyzji pokaże nowsza wersja aplikacji. Uzasadnienie i odwołanie działają.',
  },
  source: {
    moderation: 'Decyzję podjął administrator po zgłoszeniu innej osoby.',
    panel: 'Decyzję podjął prowadzący aplikację (bez zgłoszenia w aplikacji).',
    automatic:
      'Decyzja automatyczna: system zamraża konto po wielokrotnym przekroczeniu dziennego limitu odsłaniania numerów.',
    other: 'Decyzję podjęli administratorzy aplikacji.',
  },
  date: (date: string) => `Data decyzji: ${date}`,
  subject: (subject: string) => `Dotyczy: ${subject}`,
  // This is the reason given in the report, whereas `textLabel` heads the justification of the
  // decision itself.
  reason: (reason: string) => `Powód zgłoszenia: ${reason}`,
  textLabel: 'Uzasadnienie',
  // Expects a bare point number, as stored in `rulePoints`, `kindRulePoints` and `ruleAutomatic`:
  // `rulePoints.money` is "5.4" and gives a sentence ending in "pkt 5.4". The numbers must match
  // the points of the published rules, so renumbering those means editing the tables here.
  // `ruleGeneral` is the wording that needs no specific point.
  rule: (point: string) => `Podstawa: regulamin, zasady społeczności, pkt ${point}`,
  ruleGeneral: 'Podstawa: regulamin, zasady społeczności (pkt 5)',
  rulePoints: {
    harassment: '5.4',
    thirteenth_step: '5.4',
    money: '5.4',
    impersonation: '5.3',
    illegal: '5.7',
    anonymity: '5.1',
  },
  ruleAutomatic: '5.2',
  kindRulePoints: {
    offer: '5.5',
    sponsor: '5.5',
  },
  avatarRemoved:
    'Zgłoszone zdjęcie usunięto. Nowe zdjęcie dodasz po 30 dniach; ilustrację możesz wybrać od razu.',
  appeal: {
    heading: 'Odwołanie',
    newResponse: 'Nowa odpowiedź na Twoje odwołanie.',
    // The deadline lands directly before a full stop, so a value ending in a dot would double it.
    // Once the deadline has passed, `closed` is the matching text, and it offers only the contact
    // address.
    info: (deadline: string) =>
      `Jeśli się nie zgadzasz, możesz się odwołać do ${deadline}. Odwołanie rozpatruje prowadzący aplikację - człowiek, nie automat - a odpowiedź pojawi się tutaj. Możesz też napisać na adres ${legal.contactEmail}, skorzystać z pozasądowego rozstrzygania sporów albo z drogi sądowej.`,
    label: 'Treść odwołania',
    hint: 'Napisz, dlaczego uważasz decyzję za błędną (od 10 do 2000 znaków). Nie podawaj danych innych osób.',
    // The upper limit of 2000 is also written in `hint`, and the lower limit of 10 in both `hint`
    // and `tooShort`. These are only words: changing a limit means editing each of them together
    // with the check that enforces it.
    counter: (used: number) => `${used} / 2000`,
    submit: 'Wyślij odwołanie',
    tooShort: 'Odwołanie musi mieć co najmniej 10 znaków.',
    sent: 'Odwołanie wysłane. Odpowiedź pojawi się tutaj.',
    pending: (date: string) => `Odwołanie wysłane ${date}. Czeka na rozpatrzenie.`,
    yours: 'Twoje odwołanie:',
    closed: `Termin na odwołanie w aplikacji minął. Możesz napisać na adres ${legal.contactEmail}.`,
    upheld: (date: string) => `Odwołanie rozpatrzone ${date}: decyzja podtrzymana.`,
    // States only the outcome, whatever the kind of decision. What the person can do next comes
    // from `reversedFrozen` for an unfrozen account or from `reversedEffect` for a photo, offer or
    // sponsor right.
    reversed: (date: string) => `Odwołanie rozpatrzone ${date}: odwołanie uwzględnione.`,
    reversedFrozen: 'Konto zostało odmrożone - możesz się zalogować.',
    reversedEffect: {
      photo:
        'Blokada dodawania zdjęcia z tej decyzji (jeśli była) została zdjęta. Jeśli obowiązuje jeszcze inna decyzja o Twoim zdjęciu, blokada zostaje do swojego końca (najwyżej 30 dni od ostatniej decyzji) - termin zobaczysz przy wyborze awatara. Usuniętego zdjęcia nie przechowujemy - możesz dodać je ponownie.',
      offer: 'Możesz dodać ogłoszenie ponownie.',
      sponsor:
        'Uprawnienie nie wraca samo - nadaje je administrator mitingu, administrator główny albo prowadzący kodem z Twojej aplikacji. Szczegóły w odpowiedzi.',
    },
    response: 'Odpowiedź:',
  },
  errors: {
    exists: 'Odwołanie od tej decyzji zostało już wysłane.',
    closed: `Termin na odwołanie w aplikacji minął. Możesz napisać na adres ${legal.contactEmail}.`,
    notFound: 'Nie znaleziono tej decyzji. Odśwież listę.',
    network: 'Brak odpowiedzi serwera. Odświeżam listę - sprawdź, czy odwołanie dotarło.',
    // Hands the value on without converting it, so the helper decides how the wait is worded.
    // `rateLimitedNoTime` is the counterpart for when no waiting time is known.
    rateLimited: (seconds: number) =>
      `Zbyt wiele prób. Spróbuj ponownie za ${waitingTimeFromMinutes(seconds)}.`,
    rateLimitedNoTime: 'Zbyt wiele prób. Spróbuj ponownie później.',
    loadNetwork: 'Brak połączenia z serwerem. Spróbuj ponownie.',
    signedOut: 'Zaloguj się, aby zobaczyć decyzje.',
    generic: 'Coś poszło nie tak. Spróbuj ponownie.',
  },
  blocked: {
    view: 'Zobacz uzasadnienie i odwołaj się',
    reverify:
      'Jeśli to konto nadal jest przypięte do tego numeru, uzasadnienie i możliwość odwołania zobaczysz po ponownym potwierdzeniu numeru („Zacznij od nowa”) i podaniu PIN-u. W innym razie napisz na adres podany wyżej.',
    pinTitle: 'Podaj PIN konta',
    pinBody:
      'Uzasadnienie pokażemy po podaniu PIN-u tego konta. Sam numer telefonu nie wystarczy - numer mógł trafić do innej osoby.',
    pinLabel: 'PIN konta',
    pinSubmit: 'Pokaż',
    forgotPin: `Nie pamiętasz PIN-u? Napisz na adres ${legal.contactEmail}.`,
    expired: 'Potwierdzenie numeru wygasło. Potwierdź numer ponownie.',
    frozen: 'Konto jest zamrożone.',
    banned: 'Na ten numer obowiązuje zakaz zakładania konta.',
    back: 'Wróć',
  },
} as const;
