import { useEffect, useRef, useState } from 'react';
import { useAwaitedWork } from './reveal';

/** From a press to the start of its work, at most. */
const PRESS_MS = 500;

/** Several buttons may wait for one piece of work; it belongs to the one that was pressed last. */
export function useWorkAfterPress(busy: boolean) {
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const [isWorking, setWorking] = useState(false);
  useAwaitedWork(busy);
  useEffect(() => {
    setWorking(busy && performance.now() - pressedAt.current < PRESS_MS);
  }, [busy]);
  const markPress = () => {
    pressedAt.current = performance.now();
  };
  return { isWorking, markPress };
}
