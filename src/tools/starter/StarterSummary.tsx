/*
 * Tells what came of submitting the starter set. A refused result gets a short screen with a
 * reason and perhaps a retry. An accepted one lists what is on now, read from the set held after
 * the save and not from the form, followed by rejected items, a permission notice and a system
 * warning where they apply.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { WarningCard } from '@/frame/kit/WarningCard';
import type { Refusal } from '@/reminders/engine/results';
import { errorText } from '@/reminders/errorText';
import { PermissionNotice } from '@/reminders/list/PermissionNotice';
import { pl } from '@/text/pl';
import type { StarterItem, StoredSet } from './starterForm';
import type { StarterOutcome } from './submitStarter';
import { timeText } from './timeText';

const texts = pl.starter.summary;

interface StarterSummaryProps {
  outcome: StarterOutcome;
  visible: readonly StarterItem[];
  isBusy: boolean;
  onRetry: () => void;
  onDone: () => void;
}

export function StarterSummary({ outcome, visible, isBusy, onRetry, onDone }: StarterSummaryProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { result, permission, after } = outcome;
  // Has to come first: the rejected items and systemOk read further down belong to an accepted
  // result.
  if (!result.ok) {
    return <Refused reason={result.reason} isBusy={isBusy} onRetry={onRetry} onDone={onDone} />;
  }
  // Items that are off give null, which the empty array turns into no line at all. If the set
  // could not be read afterwards, lines stays null, which is not the same as an empty list.
  const lines = after && visible.flatMap((item) => lineOf(item, after) ?? []);
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{introTo(lines)}</Text>
      {lines?.map((line) => (
        <Text key={line} style={styles.text}>
          {line}
        </Text>
      ))}
      {result.rejected.map(({ item, reason }) => {
        const explain = reason === 'limit' ? texts.rejectedLimit : texts.rejectedInvalid;
        return <LiveMessage key={item} text={explain(pl.starter[item].title)} />;
      })}
      {permission && <PermissionNotice wasAsked permission={permission} />}
      {!result.systemOk && (
        <WarningCard title={pl.reminders.repair.title} text={pl.reminders.repair.body} />
      )}
      <Text style={styles.small}>{texts.changeLater}</Text>
      <Button primary label={texts.done} onPress={onDone} />
    </FormScreen>
  );
}

function introTo(lines: readonly string[] | null): string {
  // Null means saved but not readable, so no claim is made about what is on; an empty list means
  // that nothing is.
  if (!lines) return texts.savedNoList;
  return lines.length > 0 ? texts.intro : texts.none;
}

/** What is on now, by what the phone holds; null for what is off. */
function lineOf(item: StarterItem, after: StoredSet): string | null {
  const { title } = pl.starter[item];
  if (item === 'meetings') {
    // A null lead is how "off" is stored for meetings, which have no reminder definition of their
    // own here.
    const { lead } = after.defaultLead;
    return lead && texts.leadLine(title, lead);
  }
  const def = after[item];
  return def?.enabled ? texts.timeLine(title, timeText(def)) : null;
}

interface RefusedProps {
  reason: Refusal;
  isBusy: boolean;
  onRetry: () => void;
  onDone: () => void;
}

/**
 * A 'stale' refusal gets no retry button, because the form would submit again with the same first
 * reading; done is then the way on.
 */
function Refused({ reason, isBusy, onRetry, onDone }: RefusedProps) {
  return (
    <FormScreen>
      <LiveMessage text={reason === 'error' ? texts.failed : errorText(reason)} />
      {reason !== 'stale' && <Button primary label={texts.retry} busy={isBusy} onPress={onRetry} />}
      <Button label={texts.done} onPress={onDone} />
    </FormScreen>
  );
}
