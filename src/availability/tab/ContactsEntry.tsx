/*
 * Button that opens the contacts, with their number in its label; the number is null, not 0, until
 * there is a list.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { useContacts } from '@/people/contacts/useContacts';
import { pl } from '@/text/pl';

export function ContactsEntry() {
  const router = useRouter();
  const { contacts } = useContacts();
  return (
    <Button
      label={pl.contacts.entry(contacts?.length ?? null)}
      accessibilityLabel={pl.contacts.entryA11y}
      onPress={() => router.push('/contacts')}
    />
  );
}
