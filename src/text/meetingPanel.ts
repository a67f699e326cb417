/*
 * Gathers the Polish wording for managing meetings into one object. Larger parts such as the
 * editor, slots, history and proposals come from modules of their own and are attached under the
 * same names, while the home entries, list, statuses and reasons are written here. Callers
 * therefore reach all of it through a single import.
 */
import { admins } from './meetingPanel/admins';
import { common } from './meetingPanel/common';
import { editor } from './meetingPanel/editor';
import { history } from './meetingPanel/history';
import { proposal } from './meetingPanel/proposal';
import { proposals } from './meetingPanel/proposals';
import { review } from './meetingPanel/review';
import { slot } from './meetingPanel/slot';
import { status } from './meetingPanel/status';

export const meetingPanel = {
  titles: {
    editor: 'Miting',
  },
  common,
  home: {
    meetings: 'Moje mitingi',
    propose: 'Zgłoś nowy miting',
    proposals: 'Moje zgłoszenia mitingów',
    // Null means that the number isn't known and leaves the brackets out, whatever hasMore says.
    // The test is for null and not for a falsy value, so 0 still shows as '(0)'; 50 with hasMore
    // gives '(50+)'.
    review: (count: number | null, hasMore = false) =>
      count === null
        ? 'Nowe mitingi do akceptacji'
        : `Nowe mitingi do akceptacji (${count}${hasMore ? '+' : ''})`,
  },
  statuses: {
    active: 'czynny',
    suspended: 'czasowo zawieszony',
    moved: 'przeniesiony',
    closed: 'zamknięty',
  },
  slotStatuses: {
    active: 'czynny',
    suspended: 'zawieszony',
    cancelled: 'odwołany na stałe',
  },
  list: {
    title: 'Moje mitingi',
    search: 'Szukaj po nazwie',
    searchButton: 'Szukaj',
    empty: 'Nie zarządzasz żadnym mitingiem.',
    emptySearch: 'Brak mitingów pasujących do wyszukiwania.',
    // Takes the wording from statuses, such as 'czynny', and not the key. A slot has its own words
    // in slotStatuses, where 'suspended' reads differently.
    status: (status: string) => `Status: ${status}`,
    needsConfirmation: 'Do potwierdzenia',
    newReports: (count: number) => `Nowe zgłoszenia: ${count}`,
    returnOverdue: 'Planowany powrót minął - przywróć albo przedłuż zawieszenie',
    more: 'Pokaż więcej',
    openA11y: (name: string) => `Otwórz miting ${name}`,
  },
  editor,
  status,
  slot,
  reasons: {
    moved: 'Miting się przeniósł',
    closed: 'Miting już nie istnieje',
    time_changed: 'Zmieniła się godzina lub dzień',
    address_wrong: 'Błędny adres',
    online_link: 'Nie działa dołączanie online',
    other: 'Inne',
  },
  history,
  proposal,
  proposals,
  review,
  admins,
} as const;
