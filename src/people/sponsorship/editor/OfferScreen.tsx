/*
 * Loads the member's own sponsorship state and the profile, and opens the offer editor once both
 * are there. LoadedEditor shows progress while loaded is null, then either the editor or the
 * reason for the failure. Trying again runs the same load, which can use the sponsorship state
 * held from the try before.
 */
import { useRouter } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { MemberOnly } from '@/account/MemberOnly';
import type { Profile } from '@/account/profile/profileApi';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { getProfileService, getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import type { SponsorshipState } from '../records';
import { failureText, type SponsorshipFailure } from '../sponsorshipFailure';
import { OfferEditor } from './OfferEditor';

const texts = pl.sponsorship.editor;

/** Where a sponsor writes the own offer. */
export function OfferScreen() {
  usePrivateScreen();
  return (
    <MemberOnly signedOutText={failureText('signed-out')}>
      <LoadedEditor />
    </MemberOnly>
  );
}

type Loaded =
  | { kind: 'ok'; own: SponsorshipState; profile: Profile }
  | { kind: 'failed'; reason: SponsorshipFailure };

function LoadedEditor() {
  const [loaded, setLoaded] = useState<Loaded | null>(null);
  // Spares the next try a request when only the profile didn't come.
  const held = useRef<SponsorshipState | null>(null);
  const load = useCallback(async () => {
    setLoaded(null);
    // Taken out before the requests start, so a held state serves a single retry. If the profile
    // fails on the first and second try, the second uses the held state, and the third asks the
    // service afresh.
    const kept = held.current;
    held.current = null;
    const [own, profile] = await Promise.all([
      kept ? { kind: 'ok' as const, data: kept } : getSponsorshipService().refresh(),
      getProfileService().loadProfile(),
    ]);
    // The sponsorship state is judged before the profile: if both fail, its reason is the one
    // shown, and a member who can't sponsor is told so whether or not the profile came.
    if (own.kind === 'failed') return setLoaded(own);
    if (!own.data.canSponsor) return setLoaded({ kind: 'failed', reason: 'permission' });
    if (profile.kind === 'ok') {
      return setLoaded({ kind: 'ok', own: own.data, profile: profile.data });
    }
    // A state that was already reused isn't held again, which keeps it from growing older with
    // every retry.
    if (!kept) held.current = own.data;
    setLoaded({ kind: 'failed', reason: 'profile' });
  }, []);
  useEffect(() => {
    // The callback has no dependencies and so stays the same, which keeps a new render from
    // starting another load.
    load();
  }, [load]);

  if (!loaded) {
    return (
      <ScreenMessage>
        <LiveMessage kind="progress" text={texts.loading} />
      </ScreenMessage>
    );
  }
  if (loaded.kind === 'failed') return <LoadFailed reason={loaded.reason} onRetry={load} />;
  return <OfferEditor own={loaded.own} profile={loaded.profile} />;
}

interface LoadFailedProps {
  reason: SponsorshipFailure;
  onRetry: () => void;
}

function LoadFailed({ reason, onRetry }: LoadFailedProps) {
  const router = useRouter();
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/people'));
  return (
    <ScreenMessage>
      <LiveMessage text={loadFailureText(reason)} />
      {reason !== 'permission' && <Button primary label={pl.sponsorship.retry} onPress={onRetry} />}
      <Button label={texts.back} onPress={leave} />
    </ScreenMessage>
  );
}

function loadFailureText(reason: SponsorshipFailure): string {
  // Permission and profile have texts of their own here; for permission LoadFailed also leaves out
  // the retry button.
  if (reason === 'permission') return texts.noPermission;
  return reason === 'profile' ? texts.profileFailed : failureText(reason);
}
