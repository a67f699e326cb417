/*
 * Shows the events chosen for one meeting slot, or nothing at all when there are none. The outer
 * component settles availability and who is signed in; the inner one loads and draws. Until the
 * member's own list arrives, or if it fails, the published one stands in. The account id serves as
 * the key, so a change of account mounts the inner component afresh with empty state.
 */
import { StyleSheet, View } from 'react-native';
import { useAccount } from '@/account/useAccount';
import { occurrenceLabel } from '@/admin/kit/dateTexts';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { cardFrame } from '@/frame/kit/frames';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import type { MeetingSlot } from '@/meetings/records';
import { ReportButton } from '@/moderation/report/ReportButton';
import { pl } from '@/text/pl';
import { eventText } from '../eventText';
import { eventsForSlot, hasPrivate } from '../selection';
import { useEventsAvailable } from '../useEventsAvailable';
import { usePublicEvents } from '../usePublicEvents';
import { useViewerEvents } from './useViewerEvents';

interface EventsSectionProps {
  slot: MeetingSlot;
  nowMs: number;
}

/** On a meeting's card: what is special about its coming dates. */
export function EventsSection(props: EventsSectionProps) {
  const { state, service } = useAccount();
  const hasAccounts = useModuleAvailable('accounts');
  const isSignedIn = hasAccounts && state.status === 'signed-in';
  // With null the viewer's list isn't requested, and the published events are used.
  const accountId = isSignedIn ? service.currentAccountId() : null;
  // Returns only after the last hook, so that each render calls the same ones; while events are
  // unavailable, the inner hooks don't run.
  if (!useEventsAvailable()) return null;
  // Nobody sees what was loaded for the one before.
  return <SlotEvents key={accountId ?? 'anon'} accountId={accountId} {...props} />;
}

function SlotEvents({ slot, nowMs, accountId }: EventsSectionProps & { accountId: string | null }) {
  const styles = useThemedStyles(makeStyles);
  const published = usePublicEvents();
  const own = useViewerEvents(slot.group_id, accountId);
  // An empty list of the member's own still replaces the published one; only null falls back.
  const shown = eventsForSlot(own ?? published, slot.id, nowMs);
  // Has to stay above the early return: as a hook it must run on every render, also when nothing
  // is shown.
  usePrivateScreen(hasPrivate(shown, published));
  if (shown.length === 0) return null;
  return (
    <Section title={pl.meetingEvents.card.title}>
      {shown.map((event) => {
        // Used twice: as the title and as the name given to the report button.
        const text = eventText(event);
        return (
          <View key={event.id} style={styles.card}>
            <Text style={styles.small}>{occurrenceLabel(event.starts_at, slot.timezone)}</Text>
            <Text style={styles.title}>{text}</Text>
            {event.note !== '' && <Text style={styles.text}>{event.note}</Text>}
            {event.reportable && (
              <View style={styles.report}>
                <ReportButton content="meeting_event" contentId={event.id} name={text} />
              </View>
            )}
          </View>
        );
      })}
    </Section>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    report: { alignItems: 'flex-start', marginTop: spacing.sm },
    title: strongText(colors, fonts),
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
