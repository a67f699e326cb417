/*
 * Opens one reminder for editing, or an empty form when the route's id is "new". It finds the
 * reminder in the engine's snapshot and sends those that belong to another screen there. The form
 * gets the definition and calls back when it is done, and this screen then does the navigation.
 */
import { Redirect, useRouter } from 'expo-router';
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { LoadFailed } from '@/reminders/LoadFailed';
import { ownerScreens } from '@/reminders/ownerScreens';
import { useIsReminderShown } from '@/reminders/useIsReminderShown';
import { useReminders } from '@/reminders/useReminders';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { ReminderForm } from './ReminderForm';

const texts = pl.reminders.edit;
const NEW = 'new';

export function ReminderEditScreen() {
  usePrivateScreen();
  const router = useRouter();
  const { id } = useRouteParameters();
  const { snapshot, error, refresh } = useReminders();
  const isShown = useIsReminderShown();
  const [isLeaving, setLeaving] = useState(false);
  // The last hook of this component. Hooks must stay above the early returns, or their order would
  // change between renders.
  if (!useRemindersAvailable()) return null;
  if (!snapshot) return <FormScreen>{error && <LoadFailed onRetry={refresh} />}</FormScreen>;

  const def = id === NEW ? undefined : snapshot.defs.find((other) => other.id === id);
  // One with a kind is never edited here: it leads to its owner's screen if shown, and otherwise
  // ends in the "not found" view below.
  if (def?.kind && isShown(def)) return <Redirect href={ownerScreens[def.kind].href} />;
  // A reminder that was just removed is still in view for a moment.
  if (id !== NEW && !isLeaving && (!def || def.kind)) return <NotFound />;

  const leave = () => {
    // Set before navigating, because a removal takes the reminder out of the snapshot while this
    // screen is still mounted.
    setLeaving(true);
    if (router.canGoBack()) router.back();
    else router.replace('/reminders');
  };
  // The form copies the reminder only when it mounts. The clear generation in its key makes a
  // completed clear mount it afresh, which drops what was typed.
  return (
    <FormScreen>
      {error && <LoadFailed onRetry={refresh} />}
      <ReminderForm
        key={`${id} ${getRemindersEngine().clearGeneration}`}
        def={def}
        onDone={leave}
      />
    </FormScreen>
  );
}

/**
 * Replaces the route, so that going back doesn't lead to the missing reminder again.
 */
function NotFound() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.notFound}</Text>
      <Button label={texts.backToList} onPress={() => router.replace('/reminders')} />
    </FormScreen>
  );
}
