/*
 * Shows main admins the queue of reports in two tabs, open and decided, and lets them decide the
 * open ones. Sign-in and standing are checked before the queue is mounted. One hook then holds the
 * tab and its reports, and another, built on the first, holds the drafts, the open form and the
 * saving. Since a single id says which form is open, at most one report shows a form and the
 * others show a button.
 */
import { StyleSheet, View } from 'react-native';
import { KnownStanding } from '@/account/KnownStanding';
import { isMainAdmin } from '@/account/standing';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { MemberScreen } from '../MemberScreen';
import { ModerationError } from '../ModerationError';
import { DecisionForm } from './DecisionForm';
import { ReportCard } from './ReportCard';
import { useDecisions } from './useDecisions';
import { type QueueTab, useQueue } from './useQueue';

const texts = pl.moderation.admin;

/**
 * The order here is the order on the screen. `as const` keeps the keys as literals, so that they
 * fit QueueTab when a tab is pressed.
 */
const TABS = [
  { key: 'open', label: texts.tabOpen, empty: texts.emptyOpen },
  { key: 'decided', label: texts.tabDecided, empty: texts.emptyDecided },
] as const;

/** The reports that wait for a main admin, and those that have been decided. */
export function QueueScreen() {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <MemberScreen signedOutText={texts.onlyMainAdmin}>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <KnownStanding>
        {(standing) =>
          isMainAdmin(standing) ? <Queue /> : <LiveMessage text={texts.onlyMainAdmin} />
        }
      </KnownStanding>
    </MemberScreen>
  );
}

/**
 * A component of its own, so that the hooks for the queue and the decisions run only after the
 * standing has been found to be a main admin's.
 */
function Queue() {
  const styles = useThemedStyles(makeFormStyles);
  const queue = useQueue();
  const decisions = useDecisions(queue);
  // Items are null while there is no list yet and an empty array when a tab has no reports. So
  // null without a failure shows the loading text, and an empty array shows the tab's own text.
  const { tab, items, failure } = queue;
  const empty = TABS.find(({ key }) => key === tab)?.empty;
  const show = (next: QueueTab) => {
    // A press on the tab in view changes nothing, so a form that is open there isn't disturbed.
    if (next === tab) return;
    // The decisions start over before the list is replaced, here and at the reload button below.
    // Keep the two calls together wherever else the list might be replaced.
    decisions.startOver();
    queue.show(next);
  };
  return (
    <>
      <View role="tablist" style={layout.tabs}>
        {TABS.map(({ key, label }) => (
          <Button
            key={key}
            role="tab"
            label={label}
            selected={key === tab}
            primary={key === tab}
            onPress={() => show(key)}
          />
        ))}
      </View>
      <LiveMessage kind="success" text={decisions.isSaved ? texts.saved : null} />
      <ModerationError reason={decisions.failure} />
      <ModerationError reason={failure} />
      <LiveMessage kind="progress" text={items === null && !failure ? texts.loading : null} />
      {items?.length === 0 && <Text style={styles.text}>{empty}</Text>}
      {items?.map((report) => (
        <View key={report.id} style={styles.card}>
          <ReportCard report={report} />
          {report.status === 'open' &&
            (decisions.openId === report.id ? (
              <DecisionForm
                draft={decisions.draftOf(report.id)}
                onDraftChange={(draft) => decisions.setDraft(report.id, draft)}
                canBan={!report.targetUnbound}
                isBusy={decisions.isBusy}
                onSubmit={(decision, note) => decisions.decide(report.id, decision, note)}
                onCancel={() => decisions.giveUp(report.id)}
              />
            ) : (
              <Button
                label={texts.decide}
                accessibilityLabel={texts.decideA11y(report.id)}
                disabled={decisions.isBusy}
                onPress={() => decisions.open(report.id)}
              />
            ))}
        </View>
      ))}
      {queue.hasMore && (
        <Button label={texts.more} busy={queue.isLoading} onPress={queue.loadMore} />
      )}
      <Button
        label={texts.reload}
        disabled={decisions.isBusy}
        onPress={() => {
          decisions.startOver();
          queue.reload();
        }}
      />
    </>
  );
}

/**
 * The tabs wrap to a second row where they don't fit side by side, as with long labels or large
 * text.
 */
const layout = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
