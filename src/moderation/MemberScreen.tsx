/*
 * Wraps moderation screens in the private-screen hook, the check that moderation is available and
 * the demand for a signed-in member, in that order.
 */
import type { ReactNode } from 'react';
import { MemberOnly } from '@/account/MemberOnly';
import { FormScreen } from '@/frame/kit/FormScreen';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { failureText } from './moderationFailure';
import { useModerationAvailable } from './useModerationAvailable';

interface MemberScreenProps {
  signedOutText?: string;
  children: ReactNode;
}

/** A private screen about reports and blocks, for whoever is signed in. */
export function MemberScreen({
  signedOutText = failureText('signed-out'),
  children,
}: MemberScreenProps) {
  // As a hook it must come before the early return, so it also runs when nothing is shown.
  usePrivateScreen();
  if (!useModerationAvailable()) return null;
  return (
    <MemberOnly signedOutText={signedOutText}>
      <FormScreen>{children}</FormScreen>
    </MemberOnly>
  );
}
