import type { Queue } from '@/frame/state/queue';
import type { PushProblem, PushStatus } from './PushStatus';

interface AskedChange {
  task: () => Promise<PushProblem | null>;
  /** Whether whoever asked still waits for the outcome. */
  isShown?: () => boolean;
}

/** Makes a change that the member asked for, and shows what came of it. */
export async function changeAsked(
  { queue, status }: { queue: Queue; status: PushStatus },
  { task, isShown = () => true }: AskedChange,
): Promise<void> {
  status.set({ busy: true, problem: null });
  const problem = await queue.run(task).catch(() => 'error' as const);
  if (isShown()) status.set({ busy: false, problem });
}
