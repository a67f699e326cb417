/*
 * Keeps the member's chapters in a snapshot that is replaced on each change, in step with the
 * private store, the server and the public table of contents. Opening a category loads the stored
 * copies first and then refreshes, so that the request can carry the tag of the held copy. A
 * download is accepted only if the table of contents lists its signature. Work that waits
 * remembers the downloads map it began with; once forgetAll has put in a new map, the comparison
 * fails and the late result is dropped.
 */
import type { AccountIdentity, AccountVerification } from '@/account/accountViews';
import type { SessionCallResult } from '@/account/session/SessionManager';
import type { ApiResult } from '@/api/call';
import { clock } from '@/device/clock';
import { Listeners } from '@/frame/state/Listeners';
import { RefreshThrottle } from '@/frame/state/RefreshThrottle';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { onGenerationBump, privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import type { ContentSet } from '../materials/contentSet';
import type { BookApi } from './bookApi';
import {
  type BookCategory,
  type BookProblem,
  type BookSnapshot,
  EMPTY_BOOK,
  UNTOUCHED_CATEGORY,
} from './bookState';
import { ChapterStore } from './ChapterStore';
import { type ProtectedCopy, protectedSignature } from './chapters';
import { TableOfContents } from './TableOfContents';

type Download = { set: ProtectedCopy['set']; etag: string | null };

interface BookServiceOptions {
  store: KvStore;
  api: BookApi;
  /** Runs a request with the member's access token. */
  call: <Data>(
    request: (access: string) => Promise<ApiResult<Data>>,
  ) => Promise<SessionCallResult<Data>>;
  /**
   * Both are functions because the answer can change while a request or a write is under way; the
   * service asks again when it needs them.
   */
  identity: () => AccountIdentity;
  verification: () => AccountVerification;
  /** Called whenever chapters have been dropped. */
  onForgotten?: () => void;
  /**
   * The monotonic clock drives the throttles and the table of contents, while now only stamps the
   * time of a download.
   */
  monotonicNow?: () => number;
  now?: () => number;
}

/**
 * The account-only chapters of the signed-in member. A copy is kept only while the public table of
 * contents lists exactly its chapters, and while the member may read them.
 */
export class BookService {
  private snapshot: BookSnapshot = EMPTY_BOOK;
  private readonly changed = new Listeners();
  private readonly chapters: ChapterStore;
  private readonly contents: TableOfContents;
  /** Replaced when everything is forgotten: what ran before that changes nothing any more. */
  private downloads = new Map<string, Promise<void>>();
  /**
   * One per category, created on first use. Dropping a copy deletes its throttle, so the
   * replacement may be fetched at once.
   */
  private throttles = new Map<string, RefreshThrottle>();
  /**
   * Lets onAccountChanged ignore account changes that leave the verification as it was.
   */
  private lastVerification: AccountVerification = 'unknown';
  private readonly monotonicNow: () => number;
  private readonly now: () => number;

  constructor(private readonly options: BookServiceOptions) {
    this.monotonicNow = options.monotonicNow ?? clock.monotonicNow;
    this.now = options.now ?? clock.now;
    this.chapters = new ChapterStore(options.store);
    this.contents = new TableOfContents(options.verification, this.monotonicNow);
    // Clearing the private data of this store must empty the memory too, or the chapters would
    // stay on screen.
    onGenerationBump(options.store, () => this.forgetAll());
  }

  readonly getSnapshot = () => this.snapshot;
  readonly subscribe = this.changed.add;

  /** Lends the book a way to fetch the table of contents at once. */
  setPublicRefresher(refresh: () => Promise<unknown>) {
    this.contents.setFetcher(refresh);
  }

  /** Takes the newest table of contents, and drops the chapters that no longer belong to it. */
  async reconcile(set: ContentSet): Promise<void> {
    // Replaced first, because the copies are then checked against the new list.
    this.contents.replace(set);
    await this.dropUnlisted();
  }

  /** For a screen that shows the category: gets its chapters ready. */
  async open(slug: string, set: ContentSet): Promise<void> {
    // The screen's set only fills a gap. Once a table of contents is known, new ones come in
    // through reconcile, so a screen with an older set can't bring it back.
    if (!this.contents.isKnown) this.contents.replace(set);
    await this.load();
    await this.refresh(slug);
  }

  async refresh(slug: string, { force = false } = {}): Promise<void> {
    const identity = this.options.identity();
    if (identity.kind !== 'known' || this.contents.isBarred(slug)) return;
    // Callers that ask at the same time share one download, even when one of them forces it.
    const running = this.downloads.get(slug);
    if (running) return running;
    if (!force && this.throttleOf(slug).isClosed()) {
      const { copy, problem } = this.category(slug);
      // With no copy, no problem and no request to come, the view would have nothing to report, so
      // the category is marked as offline.
      if (!copy && !problem) this.change(slug, { problem: 'offline' });
      return;
    }
    // The map is captured so that a download that ends after forgetAll removes its entry from the
    // old map and leaves a newer download of the same category alone.
    const { downloads } = this;
    const download = this.download(slug, identity.accountId).finally(() => {
      downloads.delete(slug);
      if (downloads === this.downloads) this.change(slug, { isFetching: false });
    });
    // Set in time even if the download ends immediately, since the callback of finally runs only
    // after this code has finished.
    downloads.set(slug, download);
    this.change(slug, { isFetching: true });
    return download;
  }

  onSignedOut() {
    // Memory goes first and at once, so nothing can be read while the deletion waits its turn in
    // the queue.
    this.forgetAll();
    privateQueueFor(this.options.store)
      .run(() => this.chapters.empty())
      .catch(() => undefined);
  }

  /** Whoever is found not to be verified keeps no chapters that ask for it. */
  async onAccountChanged(): Promise<void> {
    const verification = this.options.verification();
    if (verification === this.lastVerification) return;
    this.lastVerification = verification;
    // Only a definite not-verified drops chapters; an unknown state leaves them. Without a table
    // of contents nothing says which categories ask for it.
    if (verification === 'not-verified' && this.contents.isKnown) await this.dropUnlisted();
  }

  /**
   * Asks until there is an answer to settle on. A further round follows in just two cases: the
   * table of contents was fetched anew, or the copy vanished during a 304.
   */
  private async download(slug: string, accountId: string): Promise<void> {
    const { downloads } = this;
    const isOvertaken = () => downloads !== this.downloads;
    await this.load();
    let mayResync = true;
    while (!isOvertaken()) {
      // Read anew in each round, so that after a drop the request goes out without a tag and
      // brings the whole set.
      const held = this.category(slug).copy;
      const result = await this.options
        .call((access) => this.options.api.protectedSet(access, slug, held?.etag ?? null))
        .catch(() => ({ kind: 'network' }) as const);
      if (isOvertaken()) return;

      if (result.kind === 'ok') {
        // A refusal may also mean that everything was forgotten meanwhile, hence the check that
        // follows.
        if (await this.accept(slug, accountId, result.data)) return;
        if (isOvertaken()) return;
        // Chapters newer than the table of contents are refused, so it is fetched once and the
        // download repeated. A second mismatch counts as a failure, which keeps the two from
        // chasing each other.
        if (mayResync && (await this.syncPublicSet(slug))) {
          mayResync = false;
          continue;
        }
        return this.fail(slug, 'unavailable', { kind: 'rejected' });
      }
      // Without a held copy a 304 falls through to the failures, so the loop can't repeat on it
      // forever.
      if (result.kind === 'error' && result.status === 304 && held) {
        // The copy may have been dropped while the server was comparing it.
        if (!this.category(slug).copy) continue;
        this.throttleOf(slug).closeAfter({ kind: 'not-modified' });
        return this.change(slug, { problem: null });
      }
      return this.settleFailure(slug, result);
    }
  }

  private async settleFailure(
    slug: string,
    result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
  ): Promise<void> {
    if (result.kind === 'network' || result.kind === 'offline') {
      return this.fail(slug, 'offline', { kind: 'failed' });
    }
    // No throttle is closed for these results, as the trouble lies with the account and not with
    // the server.
    if (result.kind !== 'error') return this.change(slug, { problem: 'account' });
    const { status, retryAfterSeconds } = result;
    if (status === 404) {
      // Drop clears the memory before its first wait, and resets the problem with it. That is why
      // gone is set afterwards, and why the promise awaited by the caller covers only the store.
      const stored = this.drop([slug]);
      this.change(slug, { problem: 'gone' });
      return stored;
    }
    const answer =
      status === 429
        ? { kind: 'rate-limited' as const, retryAfterSeconds }
        : { kind: 'failed' as const };
    this.fail(slug, 'unavailable', answer);
  }

  private fail(
    slug: string,
    problem: BookProblem,
    answer: Parameters<RefreshThrottle['closeAfter']>[0],
  ) {
    this.throttleOf(slug).closeAfter(answer);
    // Once a category is gone, a later failure doesn't turn it into offline or unavailable. Only a
    // successful answer or a drop resets it.
    this.change(slug, { problem: this.category(slug).problem === 'gone' ? 'gone' : problem });
  }

  /** False when the chapters are not those that the table of contents lists. */
  private async accept(slug: string, accountId: string, { set, etag }: Download): Promise<boolean> {
    const { downloads } = this;
    const signature = protectedSignature(set);
    // Asked before the write, after it and before showing, since the account, the contents or the
    // right to read may change at each wait.
    const isWelcome = () =>
      downloads === this.downloads &&
      set.category.slug === slug &&
      this.contents.lists(slug, signature);
    const copy = { etag, set, signature, fetchedAt: this.now() };

    const written = await writePrivately(this.options.store, async () => {
      if (!isWelcome()) return;
      // Copies in memory win over stored ones, and the category itself is taken out so that others
      // can serve as the fallback. With a and b stored, a newer b in memory and a being written,
      // others holds just the newer b.
      const { [slug]: _, ...others } = {
        ...(await this.chapters.read(accountId)),
        ...Object.fromEntries(this.copies()),
      };
      await this.chapters.write(accountId, { ...others, [slug]: copy });
      // The member may have lost the right to it while it was being written.
      if (!isWelcome()) await this.chapters.write(accountId, others);
    });
    // A phone that can't store the chapters still shows them.
    const mayShow = written.kind === 'ok' || written.kind === 'error';
    // An unwelcome set leaves the write early with an ok result, so that result alone does not
    // prove that the chapters may be shown.
    if (!mayShow || !isWelcome()) return false;
    // The account is still unset if loading failed. It is filled in without a notification,
    // because the change below publishes both together.
    this.snapshot = { ...this.snapshot, accountId };
    this.throttleOf(slug).closeAfter({ kind: 'updated' });
    this.change(slug, { copy, problem: null });
    return true;
  }

  /** True when the table of contents was asked for anew, so that another try makes sense. */
  private async syncPublicSet(slug: string): Promise<boolean> {
    if (!this.contents.mayFetch()) return false;
    const { downloads } = this;
    this.change(slug, { isUpdating: true });
    await this.contents.fetch();
    // After a forgetAll this would put an entry into the fresh, empty snapshot.
    if (downloads === this.downloads) this.change(slug, { isUpdating: false });
    return true;
  }

  /** Reads the member's stored copies once; another account's are deleted. */
  private async load(): Promise<void> {
    const { downloads } = this;
    const identity = this.options.identity();
    // An account id in the snapshot means that its copies have been read. If reading fails the id
    // stays unset, and the next load tries again.
    if (identity.kind !== 'known' || this.snapshot.accountId === identity.accountId) return;
    const { accountId } = identity;
    await writePrivately(this.options.store, async () => {
      // Checked again inside, because another load may have finished while this one waited.
      if (downloads !== this.downloads || this.snapshot.accountId === accountId) return;
      const stored = Object.entries(await this.chapters.read(accountId));
      if (downloads !== this.downloads) return;
      // As long as no table of contents is known, all stored copies are taken; reconcile sorts
      // them out later.
      const fit = stored.filter(
        ([slug, copy]) => !this.contents.isKnown || this.contents.lists(slug, copy.signature),
      );
      const categories = new Map(this.snapshot.categories);
      // Only the copy is replaced, so an isFetching set while the load was waiting survives.
      for (const [slug, copy] of fit) categories.set(slug, { ...this.category(slug), copy });
      this.publish({ accountId, categories });
      if (fit.length < stored.length) await this.chapters.write(accountId, Object.fromEntries(fit));
    });
  }

  private async dropUnlisted(): Promise<void> {
    // Nothing has been read yet, and load applies the same check to what it finds in the store.
    if (this.snapshot.accountId === null) return this.load();
    const unfit = [...this.copies()].filter(
      ([slug, copy]) => !this.contents.lists(slug, copy.signature),
    );
    if (unfit.length > 0) await this.drop(unfit.map(([slug]) => slug));
  }

  private async drop(slugs: string[]): Promise<void> {
    const { accountId } = this.snapshot;
    // Memory is cleared before the first wait, so the screens lose the chapters even if the store
    // is slow or fails.
    for (const slug of slugs) {
      this.throttles.delete(slug);
      this.change(slug, { copy: null, problem: null });
    }
    this.options.onForgotten?.();
    if (accountId === null) return;
    await writePrivately(this.options.store, async () => {
      // The store is read again instead of written from memory, so that categories outside this
      // drop are kept.
      const stored = await this.chapters.read(accountId);
      // One that came anew meanwhile stays.
      const isDropped = (slug: string) => slugs.includes(slug) && !this.category(slug).copy;
      const kept = Object.entries(stored).filter(([slug]) => !isDropped(slug));
      await this.chapters.write(accountId, Object.fromEntries(kept));
    });
  }

  private forgetAll() {
    // New maps instead of cleared ones: the changed identity is how running downloads, which are
    // not cancelled, learn that their results no longer count.
    this.downloads = new Map();
    this.throttles = new Map();
    this.publish(EMPTY_BOOK);
    this.options.onForgotten?.();
  }

  private throttleOf(slug: string): RefreshThrottle {
    const throttle = this.throttles.get(slug) ?? new RefreshThrottle(this.monotonicNow);
    this.throttles.set(slug, throttle);
    return throttle;
  }

  private category(slug: string): BookCategory {
    // A category without an entry reads as untouched, so callers need no check for undefined.
    return this.snapshot.categories.get(slug) ?? UNTOUCHED_CATEGORY;
  }

  private *copies(): Iterable<[string, ProtectedCopy]> {
    for (const [slug, { copy }] of this.snapshot.categories) if (copy) yield [slug, copy];
  }

  private change(slug: string, changes: Partial<BookCategory>) {
    // The map is copied because earlier snapshots may still be held by a screen and must not
    // change under it.
    const categories = new Map(this.snapshot.categories);
    categories.set(slug, { ...this.category(slug), ...changes });
    this.publish({ ...this.snapshot, categories });
  }

  private publish(snapshot: BookSnapshot) {
    // Assigned before the listeners run, since they read the new state through getSnapshot.
    this.snapshot = snapshot;
    this.changed.call();
  }
}
