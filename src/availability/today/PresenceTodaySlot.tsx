/*
 * Puts a bar on Today while the signed-in member's availability is on or in doubt, and nothing
 * otherwise. The components narrow the case step by step: the modules, then the account, then the
 * view made of the member's own snapshot. A known state gets a bar that leads to the people route,
 * a doubtful one a card to check again or switch off. Each focus and each return to the app asks
 * the service for news, which reaches the bar through the snapshot.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { cardFrame } from '@/frame/kit/frames';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { TodayBar } from '@/frame/kit/TodayBar';
import { spacing, type Theme } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { onForeground } from '@/frame/state/onForeground';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import { failureText } from '../failureText';
import { OwnUncertain } from '../OwnUncertain';
import type { OwnAvailability } from '../records';
import { type OwnView, ownView } from '../service/ownView';
import type { PresenceResult } from '../service/presenceFailure';
import { useOwnAvailability } from '../useOwnAvailability';

const texts = pl.people.today;

/** Nobody forgets that others can see them. */
export function PresenceTodaySlot() {
  const accounts = useModuleAvailable('accounts');
  const presence = useModuleAvailable('presence');
  return accounts && presence ? <MembersBar /> : null;
}

/**
 * PresenceBar is mounted for a signed-in member only, so its hooks start no refresh for anybody
 * else.
 */
function MembersBar() {
  const { state, service } = useAccount();
  if (state.status !== 'signed-in') return null;
  // Another account gives another key and so a fresh mount, whose focus effect runs anew instead
  // of relying on the refresh made for the account before.
  return <PresenceBar key={service.currentAccountId()} />;
}

function PresenceBar() {
  const view = ownView(useOwnAvailability());
  useUpToDate();
  switch (view.type) {
    case 'on':
      return <Shown own={view.own} />;
    case 'stale':
    case 'unconfirmed':
      return <Doubt view={view} />;
    default:
      return null;
  }
}

/** Whoever comes back to Today learns how things stand, not how they stood hours ago. */
function useUpToDate() {
  // The callback must stay the same between renders: a new one would run the effect again, and
  // each refresh that renders the bar would start the next.
  useFocusEffect(
    useCallback(() => {
      let isFocused = true;
      const follow = async () => {
        const service = getPresenceService();
        // A snapshot that is ready and has no own availability is taken as it stands, and goes
        // straight on to the meetings. One that isn't ready, or that has an own availability, is
        // refreshed first.
        const { status, own } = service.getSnapshot();
        // Another phone may have switched it on, and this one before a sign-out without a network.
        if (status !== 'ready' || own) await service.refreshOwn();
        // The refresh may outlast the focus; the meetings are then left to the next one.
        if (isFocused) await service.reconcileMeetings();
      };
      follow();
      // Leaving the app and coming back doesn't change the screen's focus, so the return is
      // followed separately.
      const unsubscribe = onForeground(follow);
      return () => {
        isFocused = false;
        unsubscribe();
      };
    }, []),
  );
}

function Shown({ own }: { own: OwnAvailability }) {
  const router = useRouter();
  const time = clockText(own.expiresAt);
  const text = own.visible ? texts.visible(time) : texts.notVisible(time);
  return <TodayBar text={text} hint={texts.open} onPress={() => router.navigate('/people')} />;
}

function Doubt({ view }: { view: Extract<OwnView, { type: 'stale' | 'unconfirmed' }> }) {
  const styles = useThemedStyles(makeStyles);
  const { isBusy, message, say, run } = useAction();
  const service = getPresenceService();
  // Takes a function, not a promise, so that the work starts with the press and inside run. A
  // result of kind "failed" is put into words below the buttons.
  const press = (work: () => Promise<PresenceResult<unknown>>) => () =>
    run(async () => {
      const result = await work();
      if (result.kind === 'failed') say(failureText(result.reason));
    });
  return (
    <View style={styles.bar}>
      <OwnUncertain
        type={view.type}
        text={doubtText(view)}
        busy={isBusy}
        onCheck={press(() => service.refreshOwn())}
        onDisable={press(() => service.disable())}
      />
      <LiveMessage {...message} />
    </View>
  );
}

/**
 * A stale view still has an end to name; an unconfirmed one is told apart only by whether it was
 * being switched on.
 */
function doubtText(view: Extract<OwnView, { type: 'stale' | 'unconfirmed' }>): string {
  if (view.type === 'stale') return texts.stale(clockText(view.own.expiresAt));
  return view.enabling ? texts.unconfirmed : texts.unknownVisible;
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    bar: {
      padding: spacing.lg,
      gap: spacing.md,
      ...cardFrame(colors),
    },
  });
