/*
 * Shows one contact from the route's personId, behind the account gate. SavedContact follows the
 * contact in the list: it draws the editor while there is one, and otherwise tells whether the
 * person is missing, still loading or couldn't be loaded. It also holds the removing flag, so that
 * a contact that disappears through its own removal isn't announced as missing.
 */
import { useNavigation, useRouter } from 'expo-router';
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import { ContactEditor } from './ContactEditor';
import { ContactsAccountGate } from './ContactsAccountGate';
import { ContactsLoadFailed } from './ContactsLoadFailed';
import { useContact } from './useContacts';

/** One saved person: the member's own words about them, and their number. */
export function ContactScreen() {
  const { personId = '' } = useRouteParameters();
  usePrivateScreen();
  return (
    <ContactsAccountGate>
      <SavedContact personId={personId} />
    </ContactsAccountGate>
  );
}

function SavedContact({ personId }: { personId: string }) {
  const navigation = useNavigation();
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { accountId, contact, hasFailed, reload } = useContact(personId);
  // Kept here because the editor unmounts as soon as the contact is gone.
  const [isRemoving, setRemoving] = useState(false);

  // Without a screen to go back to, the contact is replaced by the list.
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/contacts'));

  // Comes before the isRemoving check, so the editor stays mounted while a removal runs and can
  // show why it failed. The key joins account and person, and a change of either starts the editor
  // with fresh text.
  if (contact) {
    return (
      <FormScreen key={`${accountId} ${contact.personId}`}>
        <ContactEditor
          accountId={accountId}
          contact={contact}
          isRemoving={isRemoving}
          onRemoving={setRemoving}
          // The member may have gone back by hand already.
          onRemoved={() => navigation.isFocused() && leave()}
        />
      </FormScreen>
    );
  }
  // On the way back there is nothing left to say about the person.
  if (isRemoving) return null;
  return (
    <ScreenMessage>
      {contact === null && (
        <>
          <Text style={styles.text}>{pl.contacts.missing}</Text>
          <Button label={pl.contacts.back} onPress={leave} />
        </>
      )}
      {contact === undefined && hasFailed && <ContactsLoadFailed onRetry={reload} />}
      {contact === undefined && !hasFailed && (
        <LiveMessage kind="progress" text={pl.contacts.loading} />
      )}
    </ScreenMessage>
  );
}
