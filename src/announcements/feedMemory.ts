import { Listeners } from '@/frame/state/Listeners';
import type { Announcement } from './records/announcement';

interface Feed {
  /** Whose it is; another member never sees it. */
  accountId: string | null;
  items: readonly Announcement[];
}

/** What the server last told a member, for all screens together. It is never written down. */
class FeedMemory {
  private feed: Feed = { accountId: null, items: [] };
  private readonly changed = new Listeners();

  readonly getSnapshot = () => this.feed;
  readonly subscribe = this.changed.add;

  set(accountId: string | null, items: readonly Announcement[]) {
    this.feed = { accountId, items };
    this.changed.call();
  }
}

export const feedMemory = new FeedMemory();
