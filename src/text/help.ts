/*
 * Supplies the Polish wording for the crisis help screen: the advice, the descriptions of the
 * contacts, and the labels and failure messages for ringing, writing and opening a page. The host
 * of the crisis chat comes from the settings file, while the numbers 112 and 116 123 are written
 * into the texts themselves. Functions take a phone number, address or date as ready text and
 * leave it unchanged.
 */
import settings from '../../settings.json';

/**
 * The descriptions under contacts are complete when the module loads and need no network, which
 * fits the promise in intro that the numbers can be seen offline. If a number changes, the titles
 * and intro that quote it have to change too.
 */
export const help = {
  button: 'Pomoc teraz',
  buttonHint: 'Otwiera ekran z pomocą w kryzysie',
  title: 'Pomoc teraz',
  dawnLine: 'Nie musisz radzić sobie z tym w pojedynkę.',
  source: 'Źródło',
  checkHours: 'Sprawdź godziny',
  openFailedTitle: 'Nie udało się otworzyć',
  whenGambleTitle: 'Co zrobić, gdy chcesz grać',
  nearestMeeting: 'Najbliższy miting',
  disclaimer: 'Aplikacja nie jest wspólnotą AH ani służbą ratunkową.',
  intro:
    'Jeśli myślisz o odebraniu sobie życia albo grozi Ci niebezpieczeństwo, zadzwoń pod numer 112. W każdym innym kryzysie zadzwoń pod jeden z numerów poniżej. Numery są zapisane w aplikacji, więc zobaczysz je także bez internetu (połączenie wykona telefon).',
  whenGambleBody:
    'Zatrzymaj się na chwilę. Zadzwoń teraz do kogoś ze wspólnoty albo na telefon zaufania. Odłóż decyzję o 15 minut. Odejdź z miejsca, w którym możesz zagrać. Jeśli możesz, przyjdź na najbliższy miting. Nie musisz radzić sobie z tym w pojedynkę.',
  contacts: {
    emergency: {
      title: 'Numer alarmowy 112',
      description: 'Zagrożenie życia, także myśli o odebraniu sobie życia. Całodobowo.',
    },
    crisis: {
      title: 'Telefon zaufania 116 123',
      description: `Dla dorosłych w kryzysie emocjonalnym, bezpłatny. Jest też czat na ${settings.crisisLine.chatHost}.`,
    },
    behavioral: {
      title: 'Telefon zaufania - uzależnienia behawioralne',
      description:
        'Ogólnopolski telefon dla osób z problemem hazardu, internetu, zakupów, pracy, także dla bliskich. Koszt 1 impulsu.',
    },
    ah: {
      title: 'Anonimowi Hazardziści',
      description: 'Telefony kontaktowe i adres e-mail wspólnoty. Strona nie podaje godzin.',
    },
  },
  // Adds the full stop itself, so the hours must come without one: '14-22' gives 'Codziennie
  // 14-22.'.
  hoursDaily: (hours: string) => `Codziennie ${hours}.`,
  call: (phone: string) => `Zadzwoń ${phone}`,
  callLabel: (phone: string) => `Zadzwoń pod numer ${phone}`,
  // Repeats the number in full, because the reader has to dial it on another phone.
  callFailed: (phone: string) =>
    `Ten telefon nie może teraz zadzwonić. Zadzwoń z innego telefonu pod numer ${phone}.`,
  write: (email: string) => `Napisz ${email}`,
  writeLabel: (email: string) => `Napisz e-mail na adres ${email}`,
  // Names the address for the same reason: the message may have to be written on another device.
  writeFailed: (email: string) =>
    `Brak aplikacji pocztowej. Napisz z innego urządzenia na adres ${email}.`,
  sourceLabel: (label: string, title: string) => `${label}: strona ${title}`,
  // No full stop follows the address, so it can be copied as it stands.
  linkFailed: (address: string) => `Nie udało się otworzyć przeglądarki. Adres strony: ${address}`,
  checkedAt: (date: string) => `Sprawdzono: ${date}`,
} as const;
