/** Several steps on the phone, each of them tried whatever became of the others. */
export class Pass {
  failed = false;

  async step<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
    try {
      return await work();
    } catch {
      this.failed = true;
      return undefined;
    }
  }
}
