/*
 * Gathers the wording around the safety guide: its entry, its card, the help on blocking and
 * reporting, and the notes on its source. The guide itself is long, so it sits in a module of its
 * own and is passed on unchanged as the body.
 */
import { guide } from './safety/guide';

export const safety = {
  title: 'Bezpiecznie we wspólnocie',
  entry: 'Bezpiecznie we wspólnocie',
  entryHint: 'Zasady, które pomagają czuć się bezpiecznie na mitingach i w kontaktach z innymi',
  card: {
    text: 'Kilka zasad, które pomagają czuć się bezpiecznie na mitingach i w kontaktach z innymi.',
    read: 'Przeczytaj',
    close: 'Zamknij',
    closeA11y: 'Zamknij kartę Bezpiecznie we wspólnocie',
  },
  body: guide,
  helpNow: 'Pomoc teraz',
  blockHeading: 'Zablokuj albo zgłoś osobę - jak to zrobić',
  blockBody:
    'Przy osobie na liście (na przykład administratorzy mitingu, sponsorzy, osoby na mitingu) dotknij „Więcej”, a potem „Zgłoś” albo „Zablokuj”. Ogłoszenie albo wydarzenie zgłosisz przyciskiem „Zgłoś” przy nim. Osoby, które blokujesz, są w „Konto -> Zablokowani”.',
  blockedEntry: 'Zablokowani',
  howToReact: 'Jak reagować',
  sourceLabel: 'Źródło',
  sourceName: 'Tavelin - teksty aplikacji',
  sourceNote:
    'Na podstawie ogólnie znanych zasad wspólnot 12 kroków. To nie jest literatura ani stanowisko AH.',
  draftNote: 'Szkic do przeglądu przez osoby ze wspólnoty.',
  // The version is shown as it comes, so '3' gives 'Wersja: 3'.
  version: (version: string) => `Wersja: ${version}`,
} as const;
