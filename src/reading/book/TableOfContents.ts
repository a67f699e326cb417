import type { AccountVerification } from '@/account/accountViews';
import type { ContentSet } from '../materials/contentSet';
import { publicSignature } from './chapters';

export const PUBLIC_SYNC_INTERVAL_MS = 60_000;

/** What the public materials say about the account-only chapters, and to whom they are open. */
export class TableOfContents {
  private set: ContentSet | null = null;
  private fetchSet: (() => Promise<unknown>) | null = null;
  private nextFetch = 0;

  constructor(
    private readonly verification: () => AccountVerification,
    private readonly monotonicNow: () => number,
  ) {}

  get isKnown(): boolean {
    return this.set !== null;
  }

  replace(set: ContentSet) {
    this.set = set;
  }

  /** Lends a way to fetch the newest one at once. */
  setFetcher(fetchSet: () => Promise<unknown>) {
    this.fetchSet = fetchSet;
  }

  /** Whether the newest one may be fetched now: the server isn't asked again and again. */
  mayFetch(): boolean {
    return this.fetchSet !== null && this.monotonicNow() >= this.nextFetch;
  }

  async fetch(): Promise<void> {
    this.nextFetch = this.monotonicNow() + PUBLIC_SYNC_INTERVAL_MS;
    await this.fetchSet?.().catch(() => undefined);
  }

  /** Whether the category has these very chapters, and for this member. */
  lists(slug: string, signature: string): boolean {
    const category = this.category(slug);
    if (!this.set || !category || this.isBarred(slug)) return false;
    return signature === publicSignature(this.set, category.id);
  }

  isBarred(slug: string): boolean {
    const needsVerification = this.category(slug)?.requires_verification ?? false;
    return needsVerification && this.verification() === 'not-verified';
  }

  private category(slug: string) {
    return this.set?.categories.find(
      (category) => category.slug === slug && category.requires_account,
    );
  }
}
