/*
 * The gratitude journal in one list: the form and the reminder card in its header, the earlier
 * entries as rows, the clearing of private data in its footer. The form edits a draft for one day,
 * and pressing a row opens that day in it. Saving and removing go through the service, after which
 * the list is read again and the draft brought into line. A draft with unsaved text is guarded
 * both when the screen is left and when another day is opened.
 */
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { afterUnfinishedClear } from '@/clearing/afterUnfinishedClear';
import { confirmClearPrivateData } from '@/clearing/clearPrivateData';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { EmptyState } from '@/frame/kit/EmptyState';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { confirmDiscard, useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { WarningCard } from '@/frame/kit/WarningCard';
import { localDay } from '@/frame/time/dayString';
import { useToday } from '@/frame/time/useToday';
import type { RemindersState } from '@/reminders/useReminders';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getGratitudeService } from '@/services';
import { pl } from '@/text/pl';
import { EntryForm } from './EntryForm';
import { EntryRow } from './EntryRow';
import { errorText } from './errorText';
import type { GratitudeEntry } from './journal';
import { ReminderCard } from './ReminderCard';
import { useEntryDraft } from './useEntryDraft';
import { useGratitude } from './useGratitude';

const texts = pl.gratitude;

export function GratitudeJournal({ reminders }: { reminders: RemindersState }) {
  const styles = useThemedStyles(makeStyles);
  const today = localDay(useToday());
  const canRing = useRemindersAvailable();
  const { value: entries, hasFailed, reload } = useGratitude();
  // Until the entries are loaded the draft works on an empty list; the form isn't shown before
  // then.
  const draft = useEntryDraft(entries ?? [], today);
  const { isBusy, message, say, run } = useAction();
  const list = useRef<FlatList<GratitudeEntry>>(null);
  // The guard is told of a running save, so that it can tell it from text that was merely left.
  useDiscardGuard(draft.isUnsaved, { isSaving: isBusy });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was said of one day is not true of the next.
  useEffect(() => say(null), [draft.date, say]);

  const save = async () => {
    // Taken once, so that a second try after the question sends the same text as the first.
    const { date, points, begunFrom } = draft;
    const journal = getGratitudeService();
    // With begunFrom the service refuses as "changed" when the stored entry no longer has the
    // points that the draft started from.
    let result = await journal.save(date, points, begunFrom);
    if (!result.ok && result.reason === 'changed') {
      const { replaceTitle, confirmReplace } = texts;
      // Saying no ends here with nothing written, and the draft stays as typed.
      if (!(await confirmAction(replaceTitle, errorText('changed'), confirmReplace))) return;
      // Without begunFrom the comparison is left out, and the entry is replaced whatever it holds
      // now.
      result = await journal.save(date, points);
    }
    if (!result.ok) {
      // Runs before the message, with the reason for the refusal, as it does for the day counter.
      await afterUnfinishedClear(result.reason);
      return say(errorText(result.reason));
    }
    await reload();
    // The draft gets the entry as it was stored, which can differ from what was typed: blank
    // points are left out.
    draft.saved(result.entry);
    say(success(texts.saved));
  };

  const remove = async () => {
    if (!(await confirmAction(texts.removeTitle, texts.removeBody, texts.confirmRemove))) return;
    const removed = await getGratitudeService().remove(draft.date);
    // A failure comes back as a string, which is truthy too, hence the comparison with true
    // itself.
    if (removed !== true) return say(errorText(removed));
    await reload();
    // The removed day has nothing left to edit, so the form goes back to today.
    draft.open(today);
  };

  const open = async (date: string) => {
    // No other day is opened while a save or a removal runs, as its end would then act on a screen
    // that has moved on. The question is asked just when there is unsaved text, and a no leaves
    // the draft where it is.
    if (isBusy || (draft.isUnsaved && !(await confirmDiscard()))) return;
    say(null);
    draft.open(date);
    // The form is at the top of the list, and the pressed row may be far below it.
    list.current?.scrollToOffset({ offset: 0, animated: true });
  };

  // The form is part of the list's header, so it scrolls along with the history. The empty state
  // waits for a loaded list of length 0: a list that is still loading or has failed must not look
  // like a journal without entries.
  return (
    <FlatList
      ref={list}
      style={styles.screen}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      data={entries}
      keyExtractor={({ date }) => date}
      renderItem={({ item }) => <EntryRow entry={item} onOpen={() => open(item.date)} />}
      ItemSeparatorComponent={Separator}
      // An element: a component made here would lose the typed text at each key.
      ListHeaderComponent={
        <View style={styles.header}>
          <Text style={styles.text}>{texts.intro}</Text>
          {hasFailed && (
            <WarningCard text={texts.loadFailed}>
              <Button label={texts.retry} onPress={reload} />
            </WarningCard>
          )}
          {entries && (
            <EntryForm
              date={draft.date}
              isToday={draft.date === today}
              points={draft.points}
              onType={(index, text) => {
                // What was said of the last save no longer fits once the text changes.
                say(null);
                draft.type(index, text);
              }}
              message={message}
              isBusy={isBusy}
              isClearing={reminders.snapshot?.clearing ?? false}
              onSave={() => run(save)}
              onRemove={draft.isStored ? () => run(remove) : undefined}
              onBackToToday={() => open(today)}
            />
          )}
          {/* Never before the form, which would push it down. */}
          {(entries || hasFailed) && canRing && <ReminderCard reminders={reminders} />}
          <Text role="heading" style={styles.heading}>
            {texts.historyHeading}
          </Text>
          {entries?.length === 0 && <EmptyState variant="evening" text={texts.empty} />}
        </View>
      }
      ListFooterComponent={
        <Button label={pl.reminders.clear.button} onPress={confirmClearPrivateData} />
      }
      ListFooterComponentStyle={styles.footer}
    />
  );
}

function Separator() {
  // The list mounts this by itself, so it takes its styles from the theme and not from the
  // journal.
  const styles = useThemedStyles(makeStyles);
  return <View style={styles.separator} />;
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, paddingBottom: spacing.xl },
    header: { gap: spacing.xl, paddingBottom: spacing.sm },
    footer: { paddingTop: spacing.xl },
    separator: { height: 1, backgroundColor: colors.border },
    heading: { ...fonts.semibold, fontSize: fontSizes.title - 2, color: colors.text },
    text: bodyText(colors, fonts),
  });
