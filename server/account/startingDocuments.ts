/*
 * Supplies three consent texts in Polish: the terms, the information on data processing and the
 * consent to sensitive data. Each has a short summary and a longer body, written as a list of
 * blocks that are joined with a blank line between them, so a `##` heading, a list item and a
 * paragraph each stand apart. The `kind` tells the documents apart, and all three begin at version
 * 1 with the test flag set.
 */
import type { ConsentDocument } from './records';

/**
 * Each call builds new objects, so a caller that edits or extends its list leaves the next
 * caller's list as it is written here. A changed text reaches only the lists built after the
 * change.
 */
export const startingDocuments = (): ConsentDocument[] => [
  {
    kind: 'terms',
    version: 1,
    title: 'Regulamin',
    summary:
      'Konto jest bezpłatne i służy do kontaktu z innymi osobami w zdrowieniu. Szanujemy anonimowość, nie pożyczamy sobie pieniędzy i nie reklamujemy niczego.',
    checkbox_label: 'Znam regulamin i go przyjmuję',
    body: [
      '## Po co jest konto',
      'Konto pozwala rozmawiać z innymi osobami w zdrowieniu. Mitingi, materiały i przypomnienia działają także bez niego.',
      '## Zasady społeczności',
      '- Szanujemy anonimowość: co usłyszysz, zostaje między Wami.',
      '- Nie prosimy o pieniądze i nie pożyczamy ich sobie.',
      '- Nikogo nie nękamy i pod nikogo się nie podszywamy.',
      '## Odwołania',
      'Od każdej decyzji administratorów możesz się odwołać w aplikacji.',
    ].join('\n\n'),
    is_test: true,
  },
  {
    kind: 'privacy',
    version: 1,
    title: 'Informacja o przetwarzaniu danych',
    summary:
      'Przechowujemy numer telefonu i to, co sam wpiszesz w profilu. Nikomu tego nie sprzedajemy. Dane możesz pobrać albo usunąć razem z kontem.',
    checkbox_label: '',
    body: [
      '## Jakie dane przechowujemy',
      'Numer telefonu, imię, a jeśli je podasz: miasto i wspólnoty.',
      '## Jak długo',
      'Do usunięcia konta. Potem zostaje tylko data usunięcia.',
      '## Twoje prawa',
      'Dane możesz w każdej chwili pobrać, poprawić i usunąć w aplikacji, na ekranie „Konto”.',
    ].join('\n\n'),
    is_test: true,
  },
  {
    kind: 'sensitive',
    version: 1,
    title: 'Zgoda na dane wrażliwe',
    summary:
      'Samo posiadanie konta może mówić coś o Twoim zdrowiu. Dlatego prosimy o osobną zgodę, którą możesz wycofać, usuwając konto.',
    checkbox_label: 'Zgadzam się na przetwarzanie danych, które mogą mówić o moim zdrowiu',
    body: [
      'Aplikacja jest dla osób zdrowiejących z uzależnienia od hazardu. Konto w niej może więc zdradzać informację o zdrowiu.',
      'Zgoda jest dobrowolna. Bez niej nie można prowadzić konta, ale reszta aplikacji działa bez zmian.',
    ].join('\n\n'),
    is_test: true,
  },
];
