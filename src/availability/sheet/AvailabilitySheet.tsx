/*
 * Lays out the questions that come before an availability is switched on or extended: its end, a
 * meeting in the way and who may see it. The sheet keeps no answers itself. Each one leaves
 * through `onChange` as a complete new `SheetState`, and shows once the parent passes that back as
 * `sheet`. The main button hands over through `onEnable`, and stays disabled until
 * `chosenDuration` finds an end.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { AutoStatus } from '../card/useAutoStatus';
import { clockText } from '../endOptions';
import { DurationChoice } from './DurationChoice';
import { MeetingInTheWay } from './MeetingInTheWay';
import { layout } from './sheetLayout';
import { chosenDuration, type SheetMeeting, type SheetState } from './sheetState';
import { VisibilityChoice } from './VisibilityChoice';

const texts = pl.people.sheet;

interface AvailabilitySheetProps {
  sheet: SheetState;
  busy: boolean;
  /** The server's. */
  now: number;
  /**
   * Has to belong to the same `sheet` and `now`, because the main button takes its label and the
   * skipped meetings from it.
   */
  meeting: SheetMeeting;
  auto: AutoStatus;
  /** This phone can't go on hiding the member during calls. */
  losesAuto: boolean;
  /** Others may be told that somebody needs to talk. */
  hasNeedTalkPush: boolean;
  /**
   * Gets the whole state, not a change to it: the children spread the old sheet and replace one
   * field, so a parent must store what it is given as it is.
   */
  onChange: (sheet: SheetState) => void;
  /** With the meetings in whose place the member wants to be available. */
  onEnable: (skip: number[]) => void;
  onCancel: () => void;
}

/** How long, and for whom: the questions before somebody shows themselves to others. */
export function AvailabilitySheet(props: AvailabilitySheetProps) {
  const { sheet, busy, now, meeting, onChange, onEnable, onCancel } = props;
  const styles = useThemedStyles(makeFormStyles);
  const kind = pl.people.kinds[sheet.kind];
  // When a meeting blocks the time, the main button itself means "enable anyway" and passes the
  // occurrence ids to `onEnable`. With a clamped meeting it passes an empty list, since skipping
  // that one goes through `sheet.skip` instead.
  const isBlocked = meeting.type === 'blocked';
  // A `currentUntil` of null means switching on, and just then is the automatic switch offered;
  // when extending, the current end is shown instead. The choice `{ until: null }` has no duration
  // yet, so the main button waits for an hour.
  return (
    <View style={layout.sheet}>
      <Text role="heading" style={styles.heading}>
        {kind}
      </Text>
      {sheet.currentUntil !== null && (
        <Text style={styles.text}>{texts.current(clockText(sheet.currentUntil))}</Text>
      )}
      <DurationChoice sheet={sheet} now={now} onChange={onChange} />
      <MeetingInTheWay
        meeting={meeting}
        busy={busy}
        onSkip={(id) => onChange({ ...sheet, skip: [...sheet.skip, id] })}
      />
      <VisibilityChoice
        isLabelShown
        label={texts.visibilityLabel}
        visibility={sheet.visibility}
        onChange={(visibility) => onChange({ ...sheet, visibility })}
      />
      {props.auto.isAvailable && sheet.currentUntil === null && (
        <View>
          <SwitchRow
            label={pl.people.auto.setting}
            accessibilityLabel={pl.people.auto.settingA11y}
            value={props.auto.isWanted}
            disabled={busy}
            onValueChange={props.auto.want}
          />
          <Text style={styles.small}>{pl.people.auto.hint}</Text>
        </View>
      )}
      {props.losesAuto && <Text style={styles.text}>{pl.people.auto.extendManual}</Text>}
      {props.hasNeedTalkPush && sheet.kind === 'need_talk' && (
        <Text style={styles.small}>{pl.push.needTalk.sheetHint}</Text>
      )}
      <LiveMessage kind="progress" text={busy ? texts.busy : null} />
      <View style={layout.buttons}>
        <Button
          primary
          label={isBlocked ? pl.people.meetings.enableAnyway : texts.enable}
          accessibilityLabel={
            isBlocked ? pl.people.meetings.enableAnywayA11y : texts.enableA11y(kind)
          }
          disabled={chosenDuration(sheet) === null}
          busy={busy}
          onPress={() => onEnable(isBlocked ? meeting.occurrenceIds : [])}
        />
        <Button label={texts.cancel} disabled={busy} onPress={onCancel} />
      </View>
    </View>
  );
}
