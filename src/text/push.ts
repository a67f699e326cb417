/**
 * Wording for notifications sent from the server: the switch for talk requests, the reasons they
 * may not work, and a neutral local message. The entries are plain strings, so nothing is inserted
 * at run time. The messages from `network` to `generic` repeat those in the `errors` of the people
 * texts word for word; they are separate copies, so a rewording in one place does not reach the
 * other.
 */
export const push = {
  channelName: 'Wiadomości',
  needTalk: {
    label: 'Powiadamiaj mnie na tym telefonie, gdy ktoś potrzebuje rozmowy',
    hint: 'Tylko wtedy, gdy jesteś dostępny jako „Mogę porozmawiać”. Powiadomienie ma neutralną treść.',
    sheetHint:
      'Osoby gotowe do rozmowy, które włączyły powiadomienia, mogą dostać neutralne powiadomienie.',
    working: 'Zapisuję...',
  },
  serverUnavailable: 'Powiadomienia z serwera są chwilowo niedostępne.',
  unavailable: 'Powiadomienia z serwera nie są dostępne w tej wersji aplikacji.',
  denied: 'Telefon nie pozwala aplikacji pokazywać powiadomień. Zmień to w ustawieniach telefonu.',
  openSettings: 'Otwórz ustawienia',
  settingsFailed: 'Nie udało się otworzyć ustawień. Otwórz je ręcznie: Ustawienia > Aplikacje.',
  network: 'Brak połączenia z internetem. Spróbuj ponownie.',
  rateLimited: 'Za dużo zmian w krótkim czasie. Spróbuj za chwilę.',
  signedOut: 'Zaloguj się ponownie.',
  profile: 'Najpierw uzupełnij profil (imię).',
  consents: 'Zaakceptuj aktualne zgody, żeby korzystać z tej funkcji.',
  generic: 'Coś poszło nie tak. Spróbuj ponownie.',
  capacity: 'Serwer chwilowo nie przyjmuje nowych telefonów. Spróbuj później.',
  local: {
    title: 'Powiadomienie',
    meetings: 'Coś się zmieniło w Twoim planie. Otwórz aplikację, żeby sprawdzić.',
  },
} as const;
