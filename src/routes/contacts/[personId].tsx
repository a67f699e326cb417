/*
 * Mounts one contact's screen; `personId` stays in the address, not in props.
 */
import { ContactScreen } from '@/people/contacts/ContactScreen';

export default function Route() {
  return <ContactScreen />;
}
