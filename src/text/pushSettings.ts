/**
 * Wording for the screen where each kind of server notification is switched on. `permission` has
 * one sentence per state of the phone's consent, then the choices split by what they need:
 * `device` works without an account, while `account` needs a signed-in user and has its own
 * signed-out text. The hints depend on each other: the announcement hint sends news of listed
 * meetings to the device's meeting switch, so both must change together.
 */
export const pushSettings = {
  title: 'Powiadomienia z serwera',
  rowHint: 'Co serwer może zgłaszać na tym telefonie',
  intro:
    'Każdy rodzaj jest domyślnie wyłączony. Powiadomienie ma zawsze neutralną treść, szczegóły widać dopiero w aplikacji.',
  permission: {
    section: 'Na tym telefonie',
    granted: 'Telefon pozwala aplikacji pokazywać powiadomienia.',
    undetermined: 'Telefon jeszcze nie pytał o zgodę na powiadomienia.',
    denied: 'Telefon nie pozwala aplikacji pokazywać powiadomień.',
    allow: 'Zezwól',
    openSettings: 'Otwórz ustawienia',
  },
  device: {
    section: 'Bez konta',
    meetings: 'Zmiany w Moich mitingach',
    meetingsHint:
      'Powiadomienie przyjdzie tylko, gdy zmiana dotyczy mitingu z Twojej listy. Lista zostaje na telefonie.',
  },
  account: {
    section: 'Dla konta na tym telefonie',
    needTalk: 'Ktoś potrzebuje rozmowy',
    needTalkHint: 'Tylko wtedy, gdy jesteś dostępny jako „Mogę porozmawiać”.',
    announcement: 'Nowe ogłoszenia',
    announcementHint:
      'Ogłoszenia dla całego systemu i Twojej wspólnoty. Ogłoszenia mitingów z Twojej listy przyjdą jako zmiany w mitingach.',
    sponsor: 'Potwierdzenie ogłoszenia sponsorskiego',
    sponsorHint: 'Przypomnienie, gdy trzeba potwierdzić, że ogłoszenie jest nadal aktualne.',
    signedOut: 'Powiadomienia dla konta są dostępne po zalogowaniu.',
    signIn: 'Zaloguj się',
  },
  link: {
    meetings: 'Powiadamiaj o zmianach',
    sponsor: 'Powiadamiaj o potwierdzeniu',
  },
} as const;
