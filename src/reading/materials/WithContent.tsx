import type { ReactNode } from 'react';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { MissingSetMessage } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import type { ContentIndex } from './contentIndex';
import { useContentView } from './useContentView';

/** A screen over the materials: it waits for them, and is empty while they are switched off. */
export function WithContent({ children }: { children: (index: ContentIndex) => ReactNode }) {
  const view = useContentView();
  if (view.kind === 'disabled') return null;
  if (view.kind === 'ready') return children(view.index);
  return (
    <ScreenMessage>
      <MissingSetMessage view={view} texts={pl.content} />
    </ScreenMessage>
  );
}
