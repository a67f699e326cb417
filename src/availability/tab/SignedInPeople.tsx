/*
 * Shows a signed-in member their own availability card and, below it, the list of people for the
 * selected kind. Failures of either can mean that something is missing from the account, and
 * `MissingFromAccount` then takes the place of both. That finding is kept as `gate`, which pauses
 * the list in the next render. Pulling to refresh goes to the list.
 */
import { type ReactNode, useCallback, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { FormScreen } from '@/frame/kit/FormScreen';
import { spacing } from '@/frame/kit/theme';
import { type Missing, MissingFromAccount, missingOf } from '@/people/MissingFromAccount';
import { pl } from '@/text/pl';
import { AvailabilityCard } from '../card/AvailabilityCard';
import { PeopleRows } from '../list/PeopleRows';
import { usePeopleList } from '../list/usePeopleList';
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
  const page = useRef<ScrollView>(null);
  const showTop = useCallback(() => page.current?.scrollTo({ y: 0 }), []);
  // The request counts here for the first render; later ones arrive through `isAsked` below.
  const [kind, setKind] = useState(request?.kind ?? 'can_talk');
  const isAsked = useIsNew(request?.key ?? null, request?.key ?? null);
  if (isAsked && request) setKind(request.kind);

  const snapshot = useOwnAvailability();
  const [gate, setGate] = useState<Missing | null>(null);
  // Uses the stored gate because `missing` is worked out from this very list further down.
  const list = usePeopleList(kind, { paused: gate !== null });
  // The failure of the member's own availability is looked at before the list's. The old gate is a
  // fallback while loading; once the list has settled without such a failure, it is null again.
  const { state } = list;
  // It stays while the list loads anew, so that it doesn't come and go.
  const missing =
    missingOf(snapshot.failure) ??
    missingOf(state.failure) ??
    (state.status === 'loading' ? gate : null);
  // Stored during rendering, so the comparison is needed: without it each render would cause
  // another.
  if (missing !== gate) setGate(missing);

  // The header stays outside the condition, so contacts and tabs can be reached even when
  // something is missing.
  return (
    <FormScreen ref={page} refresh={list}>
      {header}
      {missing ? (
        <MissingFromAccount missing={missing} />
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
    </FormScreen>
  );
}

const styles = StyleSheet.create({ tabs: { marginTop: spacing.sm } });
