export interface Queue {
  /** Runs the task after every task queued before it; a failing task holds up none behind it. */
  run<Result>(task: () => Promise<Result>): Promise<Result>;
}

export function createQueue(): Queue {
  let tail: Promise<unknown> = Promise.resolve();
  return {
    run(task) {
      const result = tail.then(task);
      tail = result.catch(() => undefined);
      return result;
    },
  };
}
