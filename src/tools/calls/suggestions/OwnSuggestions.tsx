/*
 * Loads the contacts and the people who can talk, and divides them between two lists, so that
 * somebody who is in both appears among the contacts only. Without presence the second list is
 * neither enabled nor shown, and the contacts are matched against nobody.
 */
import { usePeopleList } from '@/availability/list/usePeopleList';
import { useContacts } from '@/people/contacts/useContacts';
import { AvailableToCall } from './AvailableToCall';
import { ContactsToCall, type Freshness } from './ContactsToCall';
import { contactsToCall, othersToCall } from './whomToCall';

/** The member's contacts, and who else can talk now. */
export function OwnSuggestions({ hasPresence }: { hasPresence: boolean }) {
  const { contacts, hasFailed, reload } = useContacts();
  const list = usePeopleList('can_talk', { enabled: hasPresence });
  const available = hasPresence ? list.rows : [];
  const freshness = hasPresence ? freshnessOf(list) : 'fresh';
  // The others wait until the contacts are loaded or have failed, since before that a contact
  // could turn up among them. After a failure without contacts, everybody available is listed
  // there.
  return (
    <>
      <ContactsToCall
        suggestions={contacts && contactsToCall(contacts, available, freshness === 'fresh')}
        hasFailed={hasFailed}
        onRetry={reload}
        freshness={freshness}
      />
      {hasPresence && (contacts || hasFailed) && (
        <AvailableToCall list={list} people={othersToCall(contacts ?? [], available)} />
      )}
    </>
  );
}

/**
 * Loading and stale both count as checking; only a hidden list counts as failed.
 */
function freshnessOf({ isCurrent, state }: ReturnType<typeof usePeopleList>): Freshness {
  if (isCurrent) return 'fresh';
  return state.status === 'hidden' ? 'failed' : 'checking';
}
