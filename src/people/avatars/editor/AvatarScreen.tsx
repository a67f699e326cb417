/*
 * Loads what the editor needs and shows the editor, a progress message or a reason for failing.
 * The account comes first: while it is loading nothing is drawn, and without one there is only the
 * way to sign in. With one, LoadedEditor asks for the avatar and the profile together. A failed
 * avatar ends in LoadFailed, but a failed profile merely leaves the name empty.
 */
import { useRouter } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { getAvatarService, getProfileService } from '@/services';
import { pl } from '@/text/pl';
import type { OwnAvatarResult } from '../AvatarService';
import type { AvatarFailure } from '../avatarFailure';
import { AvatarEditor } from './AvatarEditor';
import { failureText } from './avatarMessages';

/** Where the member chooses what others see beside their name. */
export function AvatarScreen() {
  const { state, service } = useAccount();
  usePrivateScreen();
  // Has to come after the hooks above, which React needs in the same order at each render.
  if (state.status === 'loading') return null;
  const accountId = service.currentAccountId();
  // The key makes React build a new LoadedEditor for another account, so the state loaded for one
  // member is never shown to the next.
  return accountId === null ? <LoadFailed reason="signed-out" /> : <LoadedEditor key={accountId} />;
}

interface Loaded {
  own: OwnAvatarResult;
  /** Empty when the profile could not be read, or there is none. */
  name: string;
}

function LoadedEditor() {
  const [loaded, setLoaded] = useState<Loaded | null>(null);
  const load = useCallback(async () => {
    // Brings the progress message back on a retry, and takes the failure with its button away.
    setLoaded(null);
    // Neither request needs the other, so they run side by side, and the screen waits for the
    // slower one.
    const [own, profile] = await Promise.all([
      getAvatarService().ownAvatar(),
      getProfileService().loadProfile(),
    ]);
    const name = profile.kind === 'ok' && profile.data.exists ? profile.data.displayName : '';
    setLoaded({ own, name });
  }, []);
  // The callback has no dependencies and stays the same, so this runs on mounting and not after
  // each setLoaded.
  useEffect(() => {
    load();
  }, [load]);

  if (!loaded) {
    return (
      <ScreenMessage>
        <LiveMessage kind="progress" text={pl.avatars.loading} />
      </ScreenMessage>
    );
  }
  const { own, name } = loaded;
  if (own.kind === 'ok') return <AvatarEditor loaded={own.data} name={name} />;
  return <LoadFailed {...own} onRetry={load} />;
}

/** What only the account screen can mend, and how its button there is called. */
const ACCOUNT_BUTTONS: Partial<Record<AvatarFailure['reason'], string>> = {
  'profile-required': pl.avatars.goToAccount,
  consents: pl.avatars.goToConsents,
  'signed-out': pl.moderation.errors.signIn,
};

/**
 * All but the reason may be left out, because a missing account is no answer from the server and
 * has no wait to tell.
 */
interface LoadFailedProps extends Partial<AvatarFailure> {
  reason: AvatarFailure['reason'];
  onRetry?: () => void;
}

function LoadFailed({ reason, retryAfterSeconds = null, onRetry }: LoadFailedProps) {
  const router = useRouter();
  // Undefined for reasons that the account screen can't mend. Those get the retry button instead,
  // provided that the caller gave a way to retry.
  const accountButton = ACCOUNT_BUTTONS[reason];
  return (
    <ScreenMessage>
      <LiveMessage text={failureText({ kind: 'failed', reason, retryAfterSeconds, detail: '' })} />
      {accountButton && (
        <Button primary label={accountButton} onPress={() => router.dismissTo('/account/verify')} />
      )}
      {!accountButton && onRetry && <Button label={pl.avatars.retry} onPress={onRetry} />}
    </ScreenMessage>
  );
}
