/*
 * Holds the Polish texts for giving, renewing and withdrawing consents and for looking through
 * their history. The registration and the later renewal have separate submit labels, because the
 * first creates an account and the second only lets its owner go on.
 */
import { legal } from '../../frame/config/legal';
import { common } from '../common';

/**
 * `withdraw.body` quotes the label "Usuń konto", which is also `deletion.title`, so renaming one
 * means renaming the other.
 */
export const consents = {
  title: 'Zanim założysz konto',
  intro:
    'Konto jest potrzebne do kontaktu z innymi ludźmi. Przeczytaj streszczenia, zaznacz zgody i załóż konto. Mitingi, materiały i przypomnienia działają także bez konta.',
  testBanner: 'Wersja testowa - treść do zatwierdzenia',
  readFull: 'Przeczytaj całość',
  hideFull: 'Zwiń',
  privacyHint: 'Informację o przetwarzaniu danych znajdziesz tutaj',
  submitRegister: 'Zakładam konto',
  submitReaccept: 'Akceptuję i przechodzę dalej',
  loading: 'Wczytuję treści zgód...',
  loadFailed: 'Nie udało się wczytać treści zgód. Sprawdź połączenie.',
  retry: 'Spróbuj ponownie',
  checkMark: common.checkMark,
  outdated: 'Treści zgód zmieniły się. Przeczytaj nowe wersje i zaakceptuj je, żeby dokończyć.',
  // Several consents can share the same visible label; the title tells a screen reader's user
  // which one the button opens.
  readFullA11y: (title: string) => `Przeczytaj całość: ${title}`,
  hideFullA11y: (title: string) => `Zwiń: ${title}`,
  required: {
    title: 'Zgody wymagają Twojej uwagi',
    body: 'Treści zmieniły się od Twojej ostatniej akceptacji. Do czasu ich przyjęcia nie możesz zmieniać profilu. Mitingi, materiały i przypomnienia działają bez zmian, a wylogować się możesz w każdej chwili.',
  },
  withdraw: {
    title: 'Wycofanie zgody',
    body: `Bez zgody na dane wrażliwe nie można prowadzić konta, więc wycofanie zgody oznacza usunięcie konta. Aby wycofać zgodę i usunąć konto, użyj "Usuń konto" w aplikacji (Konto) albo strony ${legal.deleteAccountUrl}.`,
  },
  history: {
    empty: 'Brak zapisanych zgód.',
    accepted: 'zaakceptowano',
    shown: 'pokazano',
    read: 'Przeczytaj',
    loadFailed: 'Nie udało się wczytać historii zgód.',
    // The action is a ready word, not a key. Version 2 with the word from `accepted` reads
    // "<title>, wersja 2: zaakceptowano <date>".
    entry: (title: string, version: number, action: string, date: string) =>
      `${title}, wersja ${version}: ${action} ${date}`,
    // Title and version together, since one consent can be in the history in several versions.
    readA11y: (title: string, version: number) => `Przeczytaj: ${title}, wersja ${version}`,
  },
  errors: {
    network: 'Brak odpowiedzi serwera. Sprawdź połączenie.',
    generic: 'Coś poszło nie tak. Spróbuj ponownie.',
    outdated: 'Treści zgód zmieniły się. Przeczytaj nowe wersje.',
  },
} as const;
