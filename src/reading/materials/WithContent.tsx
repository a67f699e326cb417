import type { ReactNode } from 'react';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { ContentMessage } from './ContentMessage';
import type { ContentIndex } from './contentIndex';
import { useContentView } from './useContentView';

/** A screen over the materials: it waits for them, and is empty while they are switched off. */
export function WithContent({ children }: { children: (index: ContentIndex) => ReactNode }) {
  const view = useContentView();
  if (view.kind === 'disabled') return null;
  if (view.kind === 'ready') return children(view.index);
  return (
    <ScreenMessage>
      <ContentMessage view={view} />
    </ScreenMessage>
  );
}
