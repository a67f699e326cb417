/*
 * Lets the member edit the label and note of a saved contact, see the number behind RevealPhone,
 * and remove the contact. Both texts are local state that starts from the contact prop and doesn't
 * follow it later, so the parent has to remount the editor for another person. Saving and removing
 * share one useAction, and with it the busy flag and the message. The removing flag belongs to the
 * parent, which needs it after this editor is gone.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { afterUnfinishedClear } from '@/clearing/afterUnfinishedClear';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { getContactsService } from '@/services';
import { pl } from '@/text/pl';
import { valueOfSnapshot } from '../avatars/avatarValue';
import { PersonHeader } from '../avatars/PersonHeader';
import { RevealPhone } from '../reveal/RevealPhone';
import { contactErrorText } from './contactErrorText';
import { listingOf } from './contactListing';
import { type Contact, contactName, MAX_LABEL_LENGTH, MAX_NOTE_LENGTH } from './contactsBook';
import { OwnWordsField } from './OwnWordsField';

interface ContactEditorProps {
  accountId: string | null;
  contact: Contact;
  isRemoving: boolean;
  onRemoving: (isRemoving: boolean) => void;
  onRemoved: () => void;
}

export function ContactEditor({
  accountId,
  contact,
  isRemoving,
  onRemoving,
  onRemoved,
}: ContactEditorProps) {
  const styles = useThemedStyles(makeFormStyles);
  const [label, setLabel] = useState(contact.label);
  const [note, setNote] = useState(contact.note);
  const { isBusy, message, say, run } = useAction();
  const { personId, source } = contact;
  // Trimmed text is compared, so " Sponsor " typed over a saved "Sponsor" is no change.
  const isChanged = label.trim() !== contact.label || note.trim() !== contact.note;
  // Off during removal, so unsaved words about a person being deleted don't keep the guard on when
  // the screen is left.
  useDiscardGuard(isChanged && !isRemoving);

  // Wraps a setter so that typing first takes away the last message, which spoke of the text
  // before this edit.
  const typing = (change: (text: string) => void) => (text: string) => {
    say(null);
    change(text);
  };

  const save = () =>
    run(async () => {
      // The raw text is passed on, because the service checks and trims it.
      const result = await getContactsService().update(accountId, personId, { label, note });
      if (result.kind === 'ok') return say(success(pl.contacts.submitted));
      await afterUnfinishedClear(result.reason);
      say(contactErrorText(result.reason));
    });

  const remove = () =>
    run(async () => {
      const { removeTitle, removeBody, removeConfirm } = pl.contacts;
      if (!(await confirmAction(removeTitle, removeBody, removeConfirm))) return;
      // Set before the service is called: a successful removal notifies listeners before its
      // promise resolves, so the contact can vanish from the parent while this still waits.
      onRemoving(true);
      const removed = await getContactsService().remove(accountId, personId);
      // Failures come back as strings, which are truthy too, so only a comparison with true tells
      // them apart.
      if (removed === true) return onRemoved();
      // The contact is still there, so the discard guard has to work again.
      onRemoving(false);
      say(contactErrorText(removed));
    });

  return (
    <>
      <PersonHeader avatar={valueOfSnapshot(contact.avatar, personId)} name={contact.display}>
        <Text role="heading" style={styles.heading}>
          {contactName(contact)}
        </Text>
        <Text style={styles.small}>{listingOf(contact)}</Text>
      </PersonHeader>
      <OwnWordsField
        label={pl.contacts.labelField}
        hint={pl.contacts.labelHint(MAX_LABEL_LENGTH)}
        max={MAX_LABEL_LENGTH}
        value={label}
        onChangeText={typing(setLabel)}
      />
      <OwnWordsField
        multiline
        label={pl.contacts.noteField}
        hint={pl.contacts.noteHint(MAX_NOTE_LENGTH)}
        max={MAX_NOTE_LENGTH}
        value={note}
        onChangeText={typing(setNote)}
      />
      <Button primary label={pl.contacts.submit} disabled={isBusy} onPress={save} />
      {message && <LiveMessage {...message} />}
      <View style={styles.card}>
        <Text style={styles.small}>{pl.contacts.phoneInfo}</Text>
        <RevealPhone
          provider={source}
          otherProvider={source === 'available' ? 'sponsor' : 'available'}
          target={personId}
          name={contactName(contact)}
        />
      </View>
      <Button label={pl.contacts.remove} disabled={isBusy} onPress={remove} />
    </>
  );
}
