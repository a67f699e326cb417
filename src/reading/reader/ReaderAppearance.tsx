import type { ReactNode } from 'react';
import { ForcedThemeMode } from '@/frame/kit/ThemeProvider';
import { ReaderScaleContext } from '../markdown/readerScale';
import { type ReaderSettings, sizeFactor } from './readerSettings';

interface ReaderAppearanceProps {
  settings: ReaderSettings;
  children: ReactNode;
}

/** Draws a reading screen in the size and the colours that the member reads best. */
export function ReaderAppearance({ settings: { mode, size }, children }: ReaderAppearanceProps) {
  return (
    <ForcedThemeMode mode={mode === 'system' ? null : mode}>
      <ReaderScaleContext value={sizeFactor(size)}>{children}</ReaderScaleContext>
    </ForcedThemeMode>
  );
}
