/*
 * Offers to save a listed person, or to open their contact once saved. What it shows depends on
 * the contact from useContact: undefined means the list isn't read, null that the person isn't in
 * it. A save goes through the service, and the button changes when the list reports the new
 * contact.
 */
import { useState } from 'react';
import { afterUnfinishedClear } from '@/clearing/afterUnfinishedClear';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useAction } from '@/frame/kit/useAction';
import { getContactsService } from '@/services';
import { pl } from '@/text/pl';
import { ContactsLoadFailed } from './ContactsLoadFailed';
import type { ListedPerson } from './ContactsService';
import { contactErrorText } from './contactErrorText';
import { openContact } from './openContact';
import { useContact } from './useContacts';

/** Saves a person of a list to the member's contacts, or leads to the one that is saved. */
export function ContactSaveButton(person: ListedPerson) {
  // The hooks stay above the early returns, since React needs them called in the same order on
  // every render.
  const { accountId, contact: listed, hasFailed, reload } = useContact(person.personId);
  const { isBusy, message, say, run } = useAction();
  // Serves while the list can't be read.
  const [savedFor, setSavedFor] = useState<string | null>(null);
  if (accountId === null) return null;

  // With an unread list, a save counts only after loading has failed and only for the account that
  // made it, so switching accounts doesn't carry it over. Once the list is read, it alone decides.
  const isSaved = listed === undefined ? hasFailed && savedFor === accountId : listed !== null;
  // While loading, nothing is shown, as it isn't known yet which button fits.
  if (listed === undefined && !isSaved) {
    return hasFailed ? <ContactsLoadFailed onRetry={reload} /> : null;
  }

  const save = () =>
    run(async () => {
      const result = await getContactsService().save(accountId, person);
      if (result.kind === 'ok') {
        setSavedFor(accountId);
        say({ kind: 'success', text: pl.contacts.saved });
      } else {
        await afterUnfinishedClear(result.reason);
        say(contactErrorText(result.reason));
      }
    });

  // The list catches up in a moment, and then the good news and the button change together.
  const shown = message?.kind === 'success' && !isSaved ? null : message;
  return (
    <>
      {!isSaved && (
        <Button
          label={pl.contacts.save}
          accessibilityLabel={pl.contacts.saveA11y(person.display)}
          disabled={isBusy}
          onPress={save}
        />
      )}
      {isSaved && shown?.kind === 'success' && (
        <Button label={pl.contacts.addDetails} onPress={() => openContact(person.personId)} />
      )}
      {isSaved && shown?.kind !== 'success' && (
        <Button
          label={pl.contacts.inContacts}
          accessibilityLabel={pl.contacts.inContactsA11y(person.display)}
          onPress={() => openContact(person.personId)}
        />
      )}
      {shown && <LiveMessage {...shown} />}
    </>
  );
}
