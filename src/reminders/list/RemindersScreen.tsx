/*
 * Lists the member's reminders with their notices and settings. `useReminders` supplies the
 * snapshot, the permission and the time, and the rest of the screen is derived from them at each
 * render. Changes go out through the rows and switches, the repair button calls the engine's
 * `reconcile`, and other buttons lead to the editor, the starter set, the help and the clearing of
 * private data.
 */
import { useRouter } from 'expo-router';
import { confirmClearPrivateData } from '@/clearing/clearPrivateData';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { ListCard } from '@/frame/kit/ListCard';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { WarningCard } from '@/frame/kit/WarningCard';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { LoadFailed } from '@/reminders/LoadFailed';
import { DEFAULT_SNOOZE } from '@/reminders/planning/snoozeSetting';
import { countCustom, MAX_REMINDERS } from '@/reminders/records/reminderDef';
import { useIsReminderShown } from '@/reminders/useIsReminderShown';
import { useReminders } from '@/reminders/useReminders';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { PermissionNotice } from './PermissionNotice';
import { ReminderRow } from './ReminderRow';
import { RevealSwitch } from './RevealSwitch';
import { SnoozeChoice } from './SnoozeChoice';

const texts = pl.reminders;

export function RemindersScreen() {
  usePrivateScreen();
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { snapshot, permission, nowMs, error, refresh } = useReminders();
  const isShown = useIsReminderShown();
  const repair = useAction();
  // Comes after the other hooks, which have to run at each render even when the screen shows
  // nothing.
  if (!useRemindersAvailable()) return null;

  // Before the first snapshot the list is empty, which is why the empty state below also asks for
  // a snapshot.
  const defs = snapshot?.defs ?? [];
  const shown = defs.filter(isShown);
  // Counts the stored reminders, not just the shown ones, because the engine's limit does the
  // same. Hidden reminders can thus fill the list.
  const isFull = countCustom(defs) >= MAX_REMINDERS;

  // The empty state needs a snapshot and no error, so neither loading nor a failed load passes for
  // an empty list. Reminders that were loaded stay visible below an error. The snooze choice
  // appears when a reading reminder is among those shown. Until a snapshot is there, reveal shows
  // as off and snooze as its default. The id `new` opens the editor without a stored reminder.
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      {error && <LoadFailed onRetry={refresh} />}
      {snapshot && permission && (
        <PermissionNotice permission={permission} wasAsked={snapshot.permissionAsked} />
      )}
      {snapshot?.needsRepair && (
        <WarningCard title={texts.repair.title} text={texts.repair.body}>
          <Button
            label={texts.repair.retry}
            busy={repair.isBusy}
            onPress={() => repair.run(() => getRemindersEngine().reconcile())}
          />
        </WarningCard>
      )}
      {snapshot && !error && shown.length === 0 && (
        <EmptyState variant="tavelin" text={texts.empty} />
      )}
      {shown.length > 0 && (
        <ListCard>
          {shown.map((def) => (
            <ReminderRow key={def.id} def={def} nowMs={nowMs} />
          ))}
        </ListCard>
      )}
      {isFull && <Text style={styles.text}>{texts.limitReached(MAX_REMINDERS)}</Text>}
      <Button
        primary
        icon="dzwonek"
        label={texts.add}
        accessibilityLabel={texts.addLabel}
        disabled={isFull}
        onPress={() => router.push({ pathname: '/reminders/[id]', params: { id: 'new' } })}
      />
      <Button label={pl.starter.list.entry} onPress={() => router.push('/start')} />
      <RevealSwitch value={snapshot?.reveal ?? false} />
      {shown.some(({ kind }) => kind === 'reading') && (
        <SnoozeChoice value={snapshot?.snooze ?? DEFAULT_SNOOZE} />
      )}
      <Button label={texts.help.open} onPress={() => router.push('/reminders/help')} />
      <Button label={texts.clear.button} onPress={confirmClearPrivateData} />
    </FormScreen>
  );
}
