import type { ReactNode } from 'react';
import { MemberScreens } from '@/account/MemberScreens';
import { useAccount } from '@/account/useAccount';
import { usePrivateScreen } from '@/applock/privateScreen/usePrivateScreen';
import { FormScreen } from '@/frame/kit/FormScreen';
import { ModerationError } from './ModerationError';
import { useModerationAvailable } from './useModerationAvailable';

/** A private screen for whoever is signed in, which starts anew when that is somebody else. */
export function MemberScreen({ children }: { children: ReactNode }) {
  usePrivateScreen();
  const isAvailable = useModerationAvailable();
  const { state } = useAccount();
  if (!isAvailable || state.status === 'loading') return null;
  return (
    <FormScreen>
      {state.status === 'signed-in' ? (
        <MemberScreens>{children}</MemberScreens>
      ) : (
        <ModerationError reason="signed-out" />
      )}
    </FormScreen>
  );
}
