import { useCallback, useEffect, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { getContactsService, getRemindersEngine } from '@/services';
import type { AvatarValue } from '../avatars/avatarValue';
import type { Contact } from './contactsBook';

export function useAccountId(): { accountId: string | null; isLoading: boolean } {
  const { state, service } = useAccount();
  return { accountId: service.currentAccountId(), isLoading: state.status === 'loading' };
}

interface LoadedContacts {
  /** Whose contacts these are: nobody else may see them, not even for a moment. */
  accountId: string | null;
  contacts: Contact[] | null;
  hasFailed: boolean;
}

const NOTHING = { contacts: null, hasFailed: false };

/** The signed-in member's contacts, in the order in which screens show them. */
export function useContacts() {
  const { accountId, isLoading } = useAccountId();
  const [loaded, setLoaded] = useState<LoadedContacts>({ accountId, ...NOTHING });

  const load = useCallback(async () => {
    const contacts = await getContactsService()
      .list(accountId)
      .catch(() => null);
    setLoaded((before) => {
      if (contacts) return { accountId, contacts, hasFailed: false };
      const known = before.accountId === accountId ? before.contacts : null;
      return { accountId, contacts: known, hasFailed: true };
    });
  }, [accountId]);

  useEffect(() => {
    load();
    const subscriptions = [
      getContactsService().subscribe(load),
      getRemindersEngine().subscribe(load),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [load]);

  const { contacts, hasFailed } = loaded.accountId === accountId ? loaded : NOTHING;
  return { accountId, isAccountLoading: isLoading, contacts, hasFailed, reload: load };
}

/** `contact` is undefined until the contacts are known, and null for a person who isn't saved. */
export function useContact(personId: string) {
  const { contacts, ...state } = useContacts();
  const id = personId.toLowerCase();
  const contact = contacts && (contacts.find((saved) => saved.personId === id) ?? null);
  return { ...state, contact: contacts ? contact : undefined };
}

/** Keeps the avatars of saved people in step with a list of people; null while it is loading. */
export function useContactAvatarSync(
  people: readonly { personId: string; avatar?: AvatarValue }[] | null,
) {
  const { accountId } = useAccountId();
  const shown = JSON.stringify(people?.map(({ personId, avatar }) => [personId, avatar]));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is a new one at every drawing.
  useEffect(() => {
    if (people) getContactsService().refreshAvatars(accountId, people);
  }, [accountId, shown]);
}
