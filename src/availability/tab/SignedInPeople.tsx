import { useRouter } from 'expo-router';
import { type ReactNode, useCallback, useRef, useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { AvailabilityCard } from '../card/AvailabilityCard';
import { PeopleRows } from '../list/PeopleRows';
import { usePeopleList } from '../list/usePeopleList';
import type { PresenceFailure } from '../service/presenceFailure';
import { useOwnAvailability } from '../useOwnAvailability';
import { type PeopleRequest, type ScheduleParam, useIsNew } from './requests';
import { ScheduledAvailabilityCard } from './ScheduledAvailabilityCard';
import { Tabs } from './Tabs';

const texts = pl.people;

interface SignedInPeopleProps {
  /** What stands above the section and scrolls with it. */
  header: ReactNode;
  request: PeopleRequest | null;
  schedule: ScheduleParam | null;
}

export function SignedInPeople({ header, request, schedule }: SignedInPeopleProps) {
  const styles = useThemedStyles(makeStyles);
  const page = useRef<ScrollView>(null);
  const showTop = useCallback(() => page.current?.scrollTo({ y: 0 }), []);
  const [kind, setKind] = useState(request?.kind ?? 'can_talk');
  const isAsked = useIsNew(request?.key ?? null, request?.key ?? null);
  if (isAsked && request) setKind(request.kind);

  const snapshot = useOwnAvailability();
  const [gate, setGate] = useState<Gate | null>(null);
  const list = usePeopleList(kind, { paused: gate !== null });
  const { state } = list;
  // It stays while the list loads anew, so that it doesn't come and go.
  const missing =
    gateOf(snapshot.failure) ?? gateOf(state.failure) ?? (state.status === 'loading' ? gate : null);
  if (missing !== gate) setGate(missing);

  return (
    <ScrollView
      ref={page}
      style={styles.screen}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        <RefreshControl refreshing={list.isRefreshing} onRefresh={list.pullToRefresh} />
      }
    >
      {header}
      {missing ? (
        <MissingThing gate={missing} />
      ) : (
        <>
          {schedule ? (
            <ScheduledAvailabilityCard onNews={showTop} snapshot={snapshot} param={schedule} />
          ) : (
            <AvailabilityCard onNews={showTop} snapshot={snapshot} />
          )}
          <View style={styles.tabs}>
            <Tabs options={texts.tabs} selected={kind} onSelect={setKind} />
          </View>
          <PeopleRows kind={kind} list={list} />
        </>
      )}
    </ScrollView>
  );
}

/** What the server wants first. */
type Gate = 'profile' | 'consents';

const gateOf = (failure: PresenceFailure | null): Gate | null =>
  failure === 'profile' || failure === 'consents' ? failure : null;

function MissingThing({ gate }: { gate: Gate }) {
  const router = useRouter();
  const { fillProfile, goToAccount } = texts.gate;
  return (
    <>
      <LiveMessage text={texts.gate[gate]} />
      <Button
        primary
        label={gate === 'profile' ? fillProfile : goToAccount}
        onPress={() => router.push('/account/verify')}
      />
    </>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, paddingBottom: spacing.xl, gap: spacing.lg },
    tabs: { marginTop: spacing.sm },
  });
