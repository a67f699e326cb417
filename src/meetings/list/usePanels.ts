import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useRouteParameters } from '@/frame/state/useRouteParameters';

/**
 * The panels that lie over the list: opened by their buttons and by links from elsewhere. The same
 * link opens a panel once, until another visit or a link with a new `ref` comes in between.
 */
export function usePanels() {
  const router = useRouter();
  const { mode, mine, ref } = useRouteParameters();
  const asked = { mode, mine: mine === '1' ? `mine|${ref ?? ''}` : null };
  const [answered, setAnswered] = useState(asked);
  const [isNearestOpen, setNearestOpen] = useState(mode === 'nearest');
  const [isMineOpen, setMineOpen] = useState(asked.mine !== null);

  if (asked.mode !== answered.mode || asked.mine !== answered.mine) {
    setAnswered(asked);
    if (asked.mode !== answered.mode && asked.mode === 'nearest') setNearestOpen(true);
    if (asked.mine !== answered.mine && asked.mine !== null) {
      setMineOpen(true);
      // It would cover what was asked for.
      setNearestOpen(false);
    }
  }

  const closeNearest = () => {
    setNearestOpen(false);
    // Else the next link to the panel would be the same as this one.
    router.setParams({ mode: undefined });
  };
  const closeMine = () => setMineOpen(false);
  return {
    isNearestOpen,
    isMineOpen,
    openNearest: () => setNearestOpen(true),
    openMine: () => setMineOpen(true),
    closeNearest,
    closeMine,
    /** Closes the panel that shows; null when there is none. */
    closeTop: isNearestOpen ? closeNearest : isMineOpen ? closeMine : null,
  };
}

export type Panels = ReturnType<typeof usePanels>;
