/*
 * Puts the member's own availability on one card: either the sheet on which they choose, or the
 * current state with its buttons, followed by messages, notices and settings. The presence service
 * supplies the snapshot, the meeting state and the automatic notice; useOwnActions holds the sheet
 * and carries out what is pressed. Opening the sheet only sets state, and nothing is switched on
 * before the sheet calls onEnable.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { cardFrame } from '@/frame/kit/frames';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { usePushAvailable } from '@/push/usePushAvailable';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';
import type { ScheduledRequest } from '../schedule/scheduledStep';
import { useScheduleAvailable } from '../schedule/usePresenceSchedule';
import { ownView } from '../service/ownView';
import type { PresenceSnapshot } from '../service/PresenceState';
import { AvailabilitySheet } from '../sheet/AvailabilitySheet';
import { newSheet, sheetMeeting } from '../sheet/sheetState';
import { CardSettings } from './CardSettings';
import { MeetingNotice, OngoingMeeting } from './MeetingNotices';
import { OwnState } from './OwnState';
import { useAutoStatus } from './useAutoStatus';
import { useOwnActions } from './useOwnActions';
import { useScheduledTap } from './useScheduledTap';

const texts = pl.people.card;

const { serviceFailed, autoOff } = pl.people.auto;
/**
 * Indexed by the notice the service holds, so each notice AutoStatusController can set needs its
 * entry here.
 */
const autoNoticeTexts = { 'service-failed': serviceFailed, 'auto-off': autoOff };

interface AvailabilityCardProps {
  snapshot: PresenceSnapshot;
  /** The reminder that led here, if one did. */
  scheduled?: ScheduledRequest | null;
  /** The card says something new, perhaps out of view. */
  onNews: () => void;
}

/** Where the member shows themselves to others, and stops. */
export function AvailabilityCard({ snapshot, scheduled = null, onNews }: AvailabilityCardProps) {
  const styles = useThemedStyles(makeStyles);
  const service = getPresenceService();
  const hasMeetings = useModuleAvailable('meetings');
  const hasNeedTalkPush = usePushAvailable().needTalk;
  const hasSchedule = useScheduleAvailable();
  // Read once and given to both the actions and the sheet: a second call would keep a wish of its
  // own, and a switch moved on the sheet wouldn't reach enable.
  const auto = useAutoStatus();
  const autoNotice = useSnapshot(service.autoNotice);
  const actions = useOwnActions(snapshot.own, auto);
  const { isBusy, message, sheet, setSheet, say } = actions;

  const { setting, notice, context: known } = useSnapshot(service.meetingState);
  // With the module or the setting off, entries that the service may still hold are replaced by
  // off, so neither the sheet nor OngoingMeeting reckons with them.
  const context = hasMeetings && setting ? known : ({ type: 'off' } as const);
  const areMeetingsLoaded = useMeetingsLoaded();
  // Null stands for meetings not read yet, which is something else than off; a reminder that opens
  // the app can arrive before they are.
  useScheduledTap(scheduled, { context: areMeetingsLoaded ? context : null, actions });

  // Only the swap between sheet and state counts as news, along with the first mount. Changes
  // within an open sheet keep this true and don't call onNews.
  const isChoosing = sheet !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the card is another one in its place.
  useEffect(onNews, [isChoosing]);

  // One reading per render, so that the sheet, its meeting and the ongoing notice agree. It
  // doesn't advance by itself between renders.
  const now = service.serverNow();
  const view = ownView(snapshot);
  // Clears the last message first, so the result of an earlier action doesn't stand beside a new
  // choice. Beginning gives only a kind; extending also gives currentUntil, and that is what marks
  // the sheet as an extension.
  const open = (given: Parameters<typeof newSheet>[0]) => {
    say(null);
    setSheet(newSheet(given, now));
  };
  // An extension of something with automatic status loses it when this phone can't offer it,
  // because prepareAutoStatus then answers false; losesAuto lets the sheet know beforehand.
  const isExtending = sheet !== null && sheet.currentUntil !== null;
  // A meeting notice or an automatic notice gives the reason for an end, so the bare message that
  // it ended is left out beside it. The meeting notice counts only with the setting on, as it
  // isn't rendered otherwise.
  const isExplained = (setting && notice?.type === 'disabled') || autoNotice !== null;
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {texts.title}
      </Text>
      {sheet ? (
        <AvailabilitySheet
          sheet={sheet}
          busy={isBusy}
          now={now}
          meeting={sheetMeeting(context, sheet, now)}
          auto={auto}
          losesAuto={isExtending && snapshot.own?.autoStatus === true && !auto.isAvailable}
          hasNeedTalkPush={hasNeedTalkPush}
          onChange={setSheet}
          onEnable={(skip) => actions.enable(sheet, skip)}
          onCancel={() => setSheet(null)}
        />
      ) : (
        <OwnState
          view={view}
          busy={isBusy}
          hasMeetings={hasMeetings}
          onCheck={actions.check}
          onDisable={actions.disable}
          onBegin={(kind) => open({ kind })}
          onExtend={({ kind, visibility, expiresAt }) =>
            open({ kind, visibility, currentUntil: expiresAt })
          }
        />
      )}
      {!sheet && view.type === 'off' && <OngoingMeeting context={context} now={now} />}
      {!(isExplained && message?.text === texts.ended) && (
        <LiveMessage assertive={message?.kind === 'error'} {...message} />
      )}
      {setting && <MeetingNotice notice={notice} />}
      {autoNotice && <LiveMessage assertive text={autoNoticeTexts[autoNotice]} />}
      {!sheet && (
        <CardSettings
          takesMeetingsIntoAccount={setting}
          hasSchedule={hasSchedule && (view.type === 'off' || view.type === 'on')}
        />
      )}
    </View>
  );
}

/**
 * Turns true once the first reconciling has settled, whether it succeeded or failed, and stays so
 * until the card unmounts. A failed read thus doesn't hold back a scheduled reminder's context for
 * good.
 */
function useMeetingsLoaded(): boolean {
  const [isLoaded, setLoaded] = useState(false);
  useEffect(() => {
    getPresenceService()
      .reconcileMeetings()
      .finally(() => setLoaded(true));
  }, []);
  return isLoaded;
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.md, ...cardFrame(colors) },
    title: { ...fonts.semibold, fontSize: fontSizes.title - 2, color: colors.text },
  });
