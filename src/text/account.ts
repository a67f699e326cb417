/*
 * Gathers the Polish texts for the account: confirming a number, setting a PIN, signing in,
 * recovering an account and the errors on the way. Larger topics live in their own files under
 * account/ and are joined at the end of the object, so that callers reach them all through one
 * name. Most entries are plain strings; the few functions fill in a number from the server.
 * Contact details come from legal, and the general error from common, which keeps them the same
 * wherever they are used.
 */
import { legal } from '../frame/config/legal';
import { consents } from './account/consents';
import { dataExport } from './account/dataExport';
import { deletion } from './account/deletion';
import { home } from './account/home';
import { profile } from './account/profile';
import { roles } from './account/roles';
import { common } from './common';
import { waitingTimeFromMinutes } from './waiting';

/**
 * Some facts are repeated across these strings and have to change together: the PIN's length of
 * 4-6 digits stands in `pin` and in `recover.newPin`, and the four last characters of the code in
 * `code.confirmLabel` match the groups of four in `code.groupLabel`. `lost` is for an operation
 * whose answer never came: it may have been carried out, so its text must not claim a failure. The
 * data export is published as `export`, a reserved word that can be a property's name but not a
 * variable's. `as const` makes the object read-only for the type checker, not at run time.
 */
export const account = {
  loading: 'Wczytuję konto...',
  clearing: 'Kończę usuwanie danych...',
  clearingHint: 'Logowanie i zakładanie konta wrócą, gdy usuwanie danych prywatnych się skończy.',
  offline: 'Brak połączenia z serwerem. Spróbujemy ponownie.',
  retry: 'Spróbuj ponownie',
  back: 'Zacznij od nowa',
  notice: {
    frozen: 'Twoje konto zostało zamrożone - użyj kodu odzyskiwania.',
    blocked:
      'Konto powiązane z tym numerem jest zablokowane przez administratora. Uzasadnienie i możliwość odwołania zobaczysz po ponownym potwierdzeniu numeru i podaniu PIN-u.',
    revoked: 'Zostałeś wylogowany. Zaloguj się ponownie.',
  },
  blocked: {
    title: 'Konto zablokowane',
    body: 'Konto powiązane z tym numerem jest zablokowane przez administratora. Tym numerem nie da się teraz założyć konta ani się zalogować.',
    contact: `Jeśli uważasz, że to pomyłka, napisz na adres ${legal.contactEmail}.`,
  },
  choose: {
    title: 'Numer potwierdzony',
    body: 'Nie ma jeszcze konta z tym numerem. Możesz założyć nowe albo odzyskać swoje istniejące kodem odzyskiwania (np. po zmianie numeru).',
    create: 'Załóż konto',
    haveCode: 'Mam już konto i kod odzyskiwania',
  },
  pin: {
    title: 'Ustaw PIN',
    body: 'PIN (4-6 cyfr) zabezpiecza konto: sam numer telefonu nie wystarczy, żeby się zalogować. Zapamiętaj go - nie da się go odczytać.',
    label: 'PIN (4-6 cyfr)',
    repeatLabel: 'Powtórz PIN',
    format: 'PIN ma 4-6 cyfr.',
    trivial: 'Ten PIN jest zbyt łatwy do odgadnięcia. Wybierz inny (nie 1234, 0000, 1212 itp.).',
    mismatch: 'PIN-y nie są takie same.',
    next: 'Dalej',
  },
  code: {
    title: 'Twój kod odzyskiwania',
    warning:
      'To jedyny sposób na odzyskanie konta po utracie telefonu albo zapomnianym PIN-ie. Pokazujemy go tylko teraz. Przepisz go na kartkę albo zapisz w menedżerze haseł. Bez niego i bez PIN-u konta nie da się odzyskać.',
    share: 'Udostępnij (menedżer haseł, notatki)',
    shareWarning:
      'Uwaga: udostępnienie wysyła kod do innej aplikacji. Wybierz tylko zaufany menedżer haseł albo notatki.',
    confirmLabel: 'Wpisz 4 ostatnie znaki kodu',
    confirmHint: 'Wpisanie potwierdza, że kod jest zapisany.',
    confirmMismatch: 'To nie są ostatnie znaki kodu. Sprawdź zapis.',
    confirm: 'Zapisałem kod - dalej',
    refTaken: 'Kod się powtórzył. Wygenerowaliśmy nowy - zapisz go.',
    appliedTitle: 'Nowy kod odzyskiwania',
    appliedBody:
      'Odzyskałeś konto. Poprzedni kod już nie działa. Zapisz nowy kod, zanim przejdziesz dalej.',
    groupLabel: 'Kod odzyskiwania, grupy po 4 znaki',
  },
  login: {
    title: 'Zaloguj się',
    body: 'Masz już konto z tym numerem. Wpisz swój PIN.',
    label: 'PIN',
    submit: 'Zaloguj',
    forgot: 'Nie pamiętam PIN-u',
    exhausted:
      'Wyczerpano próby PIN-u dla tego potwierdzenia. Użyj kodu odzyskiwania albo potwierdź numer ponownie.',
    // null means that the number of attempts left is unknown, and then the sentence leaves it out.
    // 0 is known and is shown as "Zostało prób: 0.", so the comparison has to be with null and not
    // a test for a falsy value. The label before the number spares the text from Polish plural
    // forms, which would differ for 1, 2 and 5.
    wrong: (attemptsLeft: number | null) =>
      attemptsLeft === null ? 'Błędny PIN.' : `Błędny PIN. Zostało prób: ${attemptsLeft}.`,
    // Takes seconds, despite the helper's name: minutes are the smallest unit it shows, not the
    // unit it is given. So 3601 gives "2 h" and 0 gives "1 min". The full stop in the expected
    // sentence is added here, after the helper's text. null, an unknown waiting time, falls back
    // to "later" and never reaches the helper.
    locked: (seconds: number | null) =>
      seconds === null
        ? 'Zbyt wiele błędnych PIN-ów. Spróbuj później.'
        : `Zbyt wiele błędnych PIN-ów. Spróbuj za ${waitingTimeFromMinutes(seconds)}.`,
  },
  forgot: {
    title: 'Nie pamiętam PIN-u',
    haveCode: 'Mam kod odzyskiwania',
    fresh: 'Załóż nowe konto',
    freshWarning:
      'Nowe konto będzie puste. Poprzednie konto zostanie zamrożone i odłączone od tego numeru (nie jest usuwane - odzyskasz je kodem odzyskiwania).',
    freshConfirm: 'Rozumiem - załóż nowe konto',
  },
  recover: {
    title: 'Odzyskaj konto kodem',
    body: 'Wpisz kod odzyskiwania (zaczyna się od TV1) i ustaw nowy PIN. Numer, który właśnie potwierdziłeś, zostanie przypisany do odzyskanego konta. Stary kod przestanie działać, a nowy pokażemy po odzyskaniu.',
    codeLabel: 'Kod odzyskiwania',
    codeHint: 'Wielkość liter i myślniki nie mają znaczenia.',
    submit: 'Odzyskaj konto',
    invalid: 'Kod ma zły format albo literówkę. Sprawdź zapis i spróbuj ponownie.',
    exhausted: 'Wyczerpano próby kodu dla tego potwierdzenia. Potwierdź numer ponownie.',
    newPin: 'Nowy PIN (4-6 cyfr)',
    // Follows the same rule as `login.wrong`: null leaves the count out, 0 shows it. The two
    // differ only in the first sentence, so a change in how attempts are worded belongs in both,
    // and the account test checks both.
    wrong: (attemptsLeft: number | null) =>
      attemptsLeft === null
        ? 'Niepoprawny kod.'
        : `Niepoprawny kod. Zostało prób: ${attemptsLeft}.`,
  },
  lost: {
    title: 'Sprawdźmy, czy się udało',
    body: 'Nie dostaliśmy odpowiedzi od serwera, więc operacja mogła się wykonać. Wpisz PIN, żeby to sprawdzić.',
    notDone: 'Operacja nie dotarła do serwera. Możesz spróbować jeszcze raz.',
  },
  errors: {
    stale: 'Potwierdzenie numeru wygasło lub jest nieaktualne. Potwierdź numer ponownie.',
    rateLimited: 'Zbyt wiele prób. Spróbuj ponownie za jakiś czas.',
    network: 'Brak odpowiedzi serwera. Sprawdź połączenie.',
    unavailable: 'Konta są chwilowo niedostępne. Spróbuj później.',
    generic: common.errors.generic,
    wrongKind: 'To potwierdzenie nie pasuje do tej operacji. Potwierdź numer ponownie.',
    consentsOutdated:
      'Treści zgód zmieniły się w trakcie. Przeczytaj nowe wersje i zaakceptuj je - Twój PIN i kod odzyskiwania zostają.',
    consentsUnavailable:
      'Zgody nie są jeszcze dostępne, więc konta nie da się teraz założyć. Spróbuj później.',
    consentsRequired: 'Najpierw zaakceptuj aktualne zgody.',
    handleCodeInvalid: 'Kod jest nieprawidłowy albo wygasł. Poproś osobę o nowy kod.',
    notVerified: 'Ta osoba nie jest zweryfikowana. Najpierw ją zweryfikuj.',
    targetFrozen: 'Konto tej osoby jest zamrożone.',
    forbidden: 'Nie masz uprawnień do tej operacji.',
  },
  home,
  deletion,
  export: dataExport,
  consents,
  profile,
  roles,
} as const;
