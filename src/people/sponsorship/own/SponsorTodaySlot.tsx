/*
 * Shows a bar that leads to the people screen while the member's offer waits for confirmation.
 * Three nested components narrow the case down: both modules must be available, then somebody must
 * be signed in, and then the offer's status and a freshness check decide.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { TodayBar } from '@/frame/kit/TodayBar';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';

/** Reminds sponsors that their offer waits to be confirmed. */
export function SponsorTodaySlot() {
  const accounts = useModuleAvailable('accounts');
  const sponsorship = useModuleAvailable('sponsorship');
  return accounts && sponsorship ? <MembersBar /> : null;
}

function MembersBar() {
  const { state, service } = useAccount();
  if (state.status !== 'signed-in') return null;
  // The key remounts the component when the account changes, so `isUpToDate` starts over instead
  // of keeping the previous account's answer.
  return <UnconfirmedOffer key={service.currentAccountId()} />;
}

function UnconfirmedOffer() {
  const router = useRouter();
  const service = getSponsorshipService();
  const status = useSnapshot(service)?.offer?.status;
  // Starts as true, so a waiting offer in the snapshot shows the bar before the first answer is
  // in.
  const [isUpToDate, setUpToDate] = useState(true);
  useFocusEffect(
    useCallback(() => {
      // An answer that comes after the focus is lost is dropped; the next focus asks again.
      let isFocused = true;
      service.isUpToDate().then((answer) => {
        if (isFocused) setUpToDate(answer);
      });
      return () => {
        isFocused = false;
      };
    }, [service]),
  );
  const isWaiting = status === 'needs_confirmation' || status === 'hidden';
  if (!isUpToDate || !isWaiting) return null;
  const { bar, open } = pl.sponsorship.today;
  return <TodayBar text={bar} hint={open} onPress={() => router.navigate('/people')} />;
}
