/*
 * Supplies the Polish wording for meeting events: their kinds, who can see them, the card, the
 * administrator's list and the editor. A suggested anniversary is put together from an opening
 * about the days left and the rest of the sentence, while a member's anniversary gets its years
 * worded by the shared plural helper. The labels under kinds, visibility and conflicts are looked
 * up by key.
 */
import { yearsText } from './plural';

/** Nothing for a day that has passed. */
function daysAhead(days: number): string {
  // Has to come before the last return, where -1 would turn into 'Za -1 dni '. The empty result
  // lets the suggestion start straight with the anniversary.
  if (days < 0) return '';
  // The trailing space belongs to the result, since the suggestion adds none of its own; without
  // it the text would read 'Dziś5. rocznica'.
  if (days === 0) return 'Dziś ';
  // Polish has 'dzień' for 1 alone and 'dni' for the other whole numbers, 22 included, so two
  // forms are enough.
  return days === 1 ? 'Za 1 dzień ' : `Za ${days} dni `;
}

export const meetingEvents = {
  kinds: {
    group_anniversary: 'Rocznica mitingu',
    member_anniversary: 'Rocznica członka',
    speaker: 'Spikerka',
    other: 'Inne',
  },
  text: {
    speaker: 'Spikerka',
    // The dot after the number makes it an ordinal in Polish: 5 gives '5. rocznica mitingu', the
    // fifth anniversary.
    groupAnniversary: (years: number) => `${years}. rocznica mitingu`,
    memberAnniversary: (name: string, years: number) => `Rocznica: ${name} - ${yearsText(years)}`,
    // One of four ways to announce a speaker: the bare word, with a first name, with a title, or
    // with both. The caller must pick by what is filled in, since an empty name here would leave a
    // dash with nothing after it.
    speakerName: (firstName: string) => `Spikerka - ${firstName}`,
    speakerTitle: (title: string) => `Spikerka: ${title}`,
    speakerBoth: (firstName: string, title: string) => `Spikerka - ${firstName}: ${title}`,
  },
  visibility: {
    all: 'Wszyscy',
    logged_in: 'Zalogowani',
    verified: 'Zweryfikowani',
  },
  // Expects the label from visibility, such as 'Zalogowani', and not the key 'logged_in'.
  visibilityLine: (visibility: string) => `Widzą: ${visibility}`,
  card: {
    title: 'Wydarzenia',
  },
  today: {
    title: 'Wydarzenia w Twoich mitingach',
    rowA11y: (group: string, event: string, when: string) =>
      `${group}: ${event}, ${when}. Otwórz kartę mitingu`,
  },
  admin: {
    heading: 'Wydarzenia',
    // With 22, 5, '3 maja' and '18:00' this gives 'Za 22 dni 5. rocznica mitingu - 3 maja
    // (18:00)'. With -1 days the same text starts at '5. rocznica'. The date and time come already
    // formatted.
    suggestion: (days: number, years: number, date: string, when: string) =>
      `${daysAhead(days)}${years}. rocznica mitingu - ${date} (${when})`,
    suggestionAdd: 'Dodaj',
    // Writes out 'rocznicę' because 'Dodaj' calls for that ending; the text from groupAnniversary
    // would not fit here.
    suggestionAddA11y: (years: number) => `Dodaj ${years}. rocznicę mitingu`,
    foundedOnMissing: 'Uzupełnij datę założenia mitingu, a aplikacja podpowie rocznicę.',
    none: 'Brak wydarzeń.',
    add: 'Dodaj wydarzenie',
    edit: 'Edytuj',
    editA11y: (event: string) => `Edytuj wydarzenie: ${event}`,
    occurrenceProblem:
      'Termin odwołany albo już nie istnieje - wybierz inny termin albo usuń wydarzenie.',
    past: 'Minione',
  },
  editor: {
    titleNew: 'Nowe wydarzenie',
    titleEdit: 'Wydarzenie',
    kind: 'Rodzaj',
    occurrence: 'Termin',
    occurrenceNone: 'Brak najbliższych terminów, przy których można dodać wydarzenie.',
    occurrenceCurrentGone: 'Obecny termin jest odwołany albo już nie istnieje - wybierz inny.',
    firstName: 'Imię',
    firstNameHint: 'Tylko imię - bez nazwiska i inicjałów.',
    firstNameSpeakerHint:
      'Opcjonalnie, tylko imię. Z imieniem lepiej wybrać widoczność „Zalogowani”.',
    years: 'Która rocznica (liczba lat)',
    yearsAuto: 'Liczbę lat policzy serwer z daty założenia mitingu.',
    title: 'Tytuł',
    titleSpeakerHint: 'Opcjonalnie, np. „Spikerka o kroku 4”.',
    note: 'Dopisek (opcjonalnie)',
    textHint:
      'Bez numerów telefonów, adresów e-mail i linków. Kontakt jest na karcie mitingu (administratorzy).',
    visibility: 'Kto widzi',
    consent: 'Ta osoba wie o ogłoszeniu i się zgadza',
    consentRequired: 'Potwierdź, że ta osoba wie o ogłoszeniu i się zgadza.',
    save: 'Zapisz',
    delete: 'Usuń wydarzenie',
    deleteTitle: 'Usunąć wydarzenie?',
    deleteBody: 'Wydarzenie zniknie z karty mitingu.',
    deleteYes: 'Usuń',
    notFound: 'Tego wydarzenia już nie ma.',
    conflicts: {
      version_conflict: 'Ktoś inny zmienił to wydarzenie.',
      already_exists: 'Ta rocznica jest już dodana.',
      occurrence_unavailable:
        'Ten termin jest odwołany albo poza najbliższymi 60 dniami - wybierz inny.',
      event_limit: 'Osiągnięto limit wydarzeń przy tym terminie albo mitingu.',
      group_closed: 'Miting jest zamknięty - nie można dodawać ani zmieniać wydarzeń.',
    },
  },
} as const;
