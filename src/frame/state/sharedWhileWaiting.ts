/** Whoever asks while an earlier asked work still waits for its turn shares that work's answer. */
export function sharedWhileWaiting<Result>(
  enqueue: (work: () => Promise<Result>) => Promise<Result>,
  work: () => Promise<Result>,
): () => Promise<Result> {
  let waiting: Promise<Result> | null = null;
  const begin = () => {
    waiting = null;
    return work();
  };
  return () => {
    waiting ??= enqueue(begin);
    return waiting;
  };
}
