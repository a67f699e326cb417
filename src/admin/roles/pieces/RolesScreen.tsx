import type { ReactNode } from 'react';
import { MemberOnly } from '@/account/MemberOnly';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Heading } from '@/admin/kit/PanelTexts';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { pl } from '@/text/pl';

interface RolesScreenProps {
  title: string;
  /** Which feature it belongs to, beside the accounts. */
  feature?: ModuleKey;
  children: ReactNode;
}

/** The frame of all screens about roles; empty while their feature is off. */
export function RolesScreen({ title, feature = 'accounts', children }: RolesScreenProps) {
  const hasAccounts = useModuleAvailable('accounts');
  const hasFeature = useModuleAvailable(feature);
  if (!hasAccounts || !hasFeature) return null;
  return (
    <MemberOnly signedOutText={pl.account.roles.errors.signedOut}>
      <PanelScreen>
        <Heading>{title}</Heading>
        {children}
      </PanelScreen>
    </MemberOnly>
  );
}
