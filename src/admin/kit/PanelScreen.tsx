import type { ReactNode } from 'react';
import type { FailureReason } from '@/account/session/callResults';
import { FormScreen } from '@/frame/kit/FormScreen';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { RefreshScope } from './RefreshScope';

interface PanelScreenProps {
  /** The last refresh failed while older data stays in view. */
  refreshFailure?: FailureReason | null;
  children: ReactNode;
}

/** The frame of every administration screen: what it shows is not for everybody's eyes. */
export function PanelScreen({ refreshFailure = null, children }: PanelScreenProps) {
  usePrivateScreen();
  return (
    <RefreshScope failure={refreshFailure}>
      <FormScreen>{children}</FormScreen>
    </RefreshScope>
  );
}
