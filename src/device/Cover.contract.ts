import type { ComponentType, ReactNode } from 'react';

interface CoverProps {
  /** Told by screen readers when something stands on the cover. */
  title: string;
  color: string;
  /** What stands on the cover, as large as the window. */
  children?: ReactNode;
}

/**
 * Hides the whole app from eyes, fingers and screen readers for as long as it is mounted. The back
 * button doesn't lift it.
 */
export type CoverComponent = ComponentType<CoverProps>;
