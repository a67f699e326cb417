import type { ReactNode } from 'react';
import { MemberScreens } from '@/admin/kit/MemberScreens';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Heading } from '@/admin/kit/PanelTexts';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';

interface RolesScreenProps {
  title: string;
  children: ReactNode;
}

/** The frame of all screens about roles; empty while there are no accounts. */
export function RolesScreen({ title, children }: RolesScreenProps) {
  if (!useModuleAvailable('accounts')) return null;
  return (
    <MemberScreens>
      <PanelScreen>
        <Heading>{title}</Heading>
        {children}
      </PanelScreen>
    </MemberScreens>
  );
}
