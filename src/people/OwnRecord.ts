/**
 * What the server last told of a record that only its member changes. Answers overtake each other:
 * what was read while a change was under way may be from before it.
 */
export class OwnRecord<Data> {
  private held: Data | null = null;
  private changesSent = 0;
  private changesRunning = 0;
  private newestAnswered = 0;

  get value(): Data | null {
    return this.held;
  }

  /** Begins a read, and answers what takes its answer and gives the record as it stands. */
  beginRead(): (answer: Data) => Data {
    const isAlone = this.changesRunning === 0;
    const before = this.changesSent;
    return (answer) => {
      const mayBeOld = !isAlone || this.changesSent !== before;
      if (this.held === null || !mayBeOld) this.held = answer;
      return this.held;
    };
  }

  /** The same for a change; null when it got no answer that tells the record. */
  beginChange(): (answer: Data | null) => Data | null {
    this.changesSent += 1;
    this.changesRunning += 1;
    const order = this.changesSent;
    return (answer) => {
      this.changesRunning -= 1;
      if (answer !== null && order > this.newestAnswered) {
        this.newestAnswered = order;
        this.held = answer;
      }
      return this.held;
    };
  }
}
