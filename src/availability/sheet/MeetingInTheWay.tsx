/*
 * Tells the member how one of their own meetings changes the chosen time. A clamped time comes
 * with a button to skip the meeting, while a blocked one has just the message, because the main
 * button of `AvailabilitySheet` then does the skipping. The `stale` note is independent of both
 * and can stand alone, with type 'none'.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import type { SheetMeeting } from './sheetState';

const texts = pl.people.meetings;

interface MeetingInTheWayProps {
  meeting: SheetMeeting;
  busy: boolean;
  /**
   * Gets one id per press; the parent appends it to `sheet.skip`, from which `sheetMeeting` leaves
   * it out of the next calculation.
   */
  onSkip: (occurrenceId: number) => void;
}

/** What a meeting of the member's own makes of the chosen time. */
export function MeetingInTheWay({ meeting, busy, onSkip }: MeetingInTheWayProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      {meeting.type === 'clamped' && (
        <>
          <LiveMessage
            kind="info"
            text={texts.clamped(clockText(meeting.endMs), clockText(meeting.meetingStartMs))}
          />
          <Button
            label={texts.skip}
            accessibilityLabel={texts.skipA11y(clockText(meeting.meetingStartMs))}
            disabled={busy}
            onPress={() => onSkip(meeting.occurrenceId)}
          />
        </>
      )}
      {meeting.type === 'blocked' && (
        <LiveMessage kind="info" text={texts.blocked(clockText(meeting.untilMs))} />
      )}
      {meeting.stale && <Text style={styles.small}>{texts.stale}</Text>}
    </>
  );
}
