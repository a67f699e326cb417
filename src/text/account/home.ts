/*
 * Supplies the Polish wording for the account screen: signing out, recovery codes, consents, data
 * export and deletion. Most entries are plain strings; the functions slot one ready-made piece of
 * text into a sentence and neither format nor check it. The groups whose names end in "Ask" each
 * hold the title, body and button labels of one question, so a dialog can be filled from a single
 * group. The address for deleting an account comes from the legal settings.
 */
import { legal } from '../../frame/config/legal';

/**
 * The template in deleteInfo is filled in once, when the module loads, so a later change to the
 * address in legal would not reach it. The three signed-out texts stand for different results:
 * private data kept, removed, or partly left behind. Nothing here picks between them, so the
 * caller must know how the clearing ended.
 */
export const home = {
  phone: 'Numer telefonu',
  newCode: 'Nowy kod odzyskiwania',
  newCodePin: 'Wpisz PIN, żeby wygenerować nowy kod. Stary kod przestanie działać.',
  logout: 'Wyloguj',
  logoutAll: 'Wyloguj ze wszystkich urządzeń',
  logoutAllPin: 'Wpisz PIN, żeby wylogować wszystkie urządzenia.',
  hiddenAlready: 'Dostępność została wyłączona. Możesz włączyć ją ponownie w zakładce Ludzie.',
  pinLabel: 'PIN',
  confirmPin: 'Potwierdź',
  cancel: 'Anuluj',
  codeChanged: 'Nowy kod odzyskiwania obowiązuje. Poprzedni już nie działa.',
  loggedOutKept: 'Wylogowano. Dane prywatne zostały na telefonie.',
  loggedOutCleared: 'Wylogowano i usunięto dane prywatne.',
  loggedOutClearFailed:
    'Wylogowano, ale nie wszystkie dane prywatne udało się usunąć. Dokończymy to w tle.',
  othersInDoubt: 'Nie wiadomo, czy inne urządzenia zostały wylogowane.',
  profileSection: 'Profil',
  consentsRetry: 'Sprawdź ponownie',
  consentsUnknown: 'Nie udało się sprawdzić zgód i profilu. Sprawdź połączenie i spróbuj ponownie.',
  consentsSection: 'Zgody',
  deleteInfo: `Konto usuniesz w aplikacji (Konto -> Usuń konto, wymaga PIN-u) albo na stronie ${legal.deleteAccountUrl} - tam potrzebny jest kod odzyskiwania.`,
  deleteAccount: 'Usuń konto',
  exportData: 'Pobierz moje dane',
  aboutTitle: 'O koncie',
  aboutInactive:
    'Konto, którego nie używasz przez 12 miesięcy (aplikacja nie łączy się z serwerem), usuwamy automatycznie.',
  // The date has to arrive already written out, as in created('3 maja'), which gives 'Konto
  // założone: 3 maja'. An empty string would leave a bare colon.
  created: (date: string) => `Konto założone: ${date}`,
  unconfirmed: {
    title: 'Kody, których nie potwierdził serwer',
    body: 'Te kody zostały wysłane, ale serwer ich nie potwierdził. Zachowaj je, dopóki nie masz pewności, że nie są potrzebne. Zniknie tylko kod, który sam odrzucisz.',
    checking: 'Nie wiemy jeszcze, czy ten kod obowiązuje - sprawdzam…',
    replaced: 'Serwer potwierdził już inny kod, więc ten nie obowiązuje.',
    discard: 'Odrzuć ten kod',
  },
  previous: {
    title: 'Kody z poprzedniego logowania',
    body: 'Te kody pochodzą z wcześniejszej próby, nie z tego konta. Zachowaj je, dopóki nie masz pewności, że nie są potrzebne.',
    unknownNumber: 'Numer nieznany',
    discard: 'Odrzuć ten kod',
    // Needs a real number: an empty string would give 'Numer: ' with nothing after it, and
    // unknownNumber is the text for that case.
    forNumber: (phone: string) => `Numer: ${phone}`,
  },
  logoutAsk: {
    title: 'Usunąć dane prywatne z tego telefonu?',
    body: 'Przypomnienia, wpisy wdzięczności, licznik dni, zakładki, prywatne kontakty i cel rozmów zostaną usunięte z tego telefonu. Domyślnie tak - dane prywatne nie przechodzą na inne konto.',
    deleteAndLogout: 'Usuń dane i wyloguj',
    keepAndLogout: 'Wyloguj, zostaw dane',
    cancel: 'Anuluj',
  },
  pendingCodeAsk: {
    title: 'Nowy kod odzyskiwania nie jest zapisany',
    body: 'Masz kod odzyskiwania, którego serwer nie potwierdził albo który nie jest jeszcze zapisany. Po wylogowaniu go odrzucisz. Wrócić i go sprawdzić?',
    cancel: 'Wróć i sprawdź',
    discard: 'Wyloguj mimo to',
  },
  presenceAsk: {
    title: 'Dostępność nadal może być włączona',
    bodyUnknown:
      'Nie udało się wyłączyć dostępności - inni mogą Cię jeszcze widzieć, dopóki nie wygaśnie.',
    retry: 'Spróbuj ponownie',
    logoutAnyway: 'Wyloguj mimo to',
    cancel: 'Anuluj',
    // For when the end of the availability is known, as in '18:00'; bodyUnknown covers the case
    // without a time. The sentence adds its own full stop after the time.
    body: (time: string) =>
      `Nie udało się wyłączyć dostępności - inni mogą Cię widzieć do ${time}.`,
  },
} as const;
