/*
 * Mounts the contact list, from the same feature as the single contact.
 */
import { ContactsScreen } from '@/people/contacts/ContactsScreen';

export default function Route() {
  return <ContactsScreen />;
}
