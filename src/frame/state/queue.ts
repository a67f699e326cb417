export interface Queue {
  /** Runs the task after every task queued before it; a failing task holds up none behind it. */
  run<Result>(task: () => Promise<Result>): Promise<Result>;
  /** For a task that changes nothing: it sees every change queued before it, beside other readers. */
  read<Result>(task: () => Promise<Result>): Promise<Result>;
}

const ended = (work: Promise<unknown>) => work.catch(() => undefined);

export function createQueue(): Queue {
  let changes: Promise<unknown> = Promise.resolve();
  let everything = changes;
  return {
    run(task) {
      const result = everything.then(task);
      changes = ended(result);
      everything = changes;
      return result;
    },
    read(task) {
      const result = changes.then(task);
      everything = Promise.all([everything, ended(result)]);
      return result;
    },
  };
}
