import type { ReactNode } from 'react';
import { ForcedThemeMode } from '@/frame/kit/ThemeProvider';
import { ReaderScaleContext } from '@/frame/markdown/readerScale';
import { sizeFactor } from './readerSettings';
import { useReaderSettings } from './useReaderSettings';

/** Draws a reading screen in the size and the colours that the member reads best. */
export function ReaderAppearance({ children }: { children: ReactNode }) {
  const { mode, size } = useReaderSettings().settings;
  return (
    <ForcedThemeMode mode={mode === 'system' ? null : mode}>
      <ReaderScaleContext value={sizeFactor(size)}>{children}</ReaderScaleContext>
    </ForcedThemeMode>
  );
}
