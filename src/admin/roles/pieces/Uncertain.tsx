import type { ReactNode } from 'react';
import { Heading } from '@/admin/kit/PanelTexts';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';

/** After a change without an answer: what is sure, and by `children` how to find out more. */
export function Uncertain({ children }: { children: ReactNode }) {
  return (
    <>
      <Heading level={2}>{pl.account.roles.uncertain.title}</Heading>
      <LiveMessage kind="info" text={pl.account.roles.uncertain.body} />
      {children}
    </>
  );
}
