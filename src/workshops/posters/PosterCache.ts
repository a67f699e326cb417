import { retryAfter, withTimeLimit } from '@/api/call';
import type { ApiClient } from '@/api/client';
import { bytesToBase64, SLICE_BYTES } from '@/frame/encoding/base64';
import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import { LONGEST_RETRY_AFTER_SECONDS, RETRY_AFTER_ERROR_MS } from '@/frame/state/RefreshThrottle';
import type { PosterStore } from '@/frame/storage/posterStore';
import type { Workshop, WorkshopPoster } from '../publicSet/workshop';
import { POSTER_MAX_BYTES, plannedPosters } from './posterPlan';

interface Options {
  store: PosterStore;
  /** Null in a build without a server: what is stored stays, and nothing comes. */
  client: ApiClient | null;
  hashOf: (bytes: Uint8Array<ArrayBuffer>) => Promise<string>;
  monotonicNow: () => number;
  now: () => number;
  /** Gives the thread back: pictures are large, and somebody may be typing. */
  breathe: () => Promise<void>;
  timeoutMs?: number;
}

/** What to do after a poster came, or didn't. */
type Verdict = 'go on' | 'stop';

const DEFAULT_TIMEOUT_MS = 15_000;

/** Keeps the posters of the published workshops on the phone, one download at a time. */
export class PosterCache {
  /** Null while the feature is off. */
  private workshops: readonly Workshop[] | null = null;
  /** Moves whenever the posters are given up; one that is still on its way then comes in vain. */
  private round = 0;
  private running: Promise<void> | null = null;
  private pausedUntil = 0;
  /** Came spoilt, or could not be stored; asked for again after a restart only. */
  private readonly useless = new Set<string>();
  /** Tried in vain; asked for after all others. */
  private readonly stubborn = new Set<string>();
  private readonly queue = createQueue();
  private readonly stored = new Listeners<[sha256: string]>();

  constructor(private readonly options: Options) {}

  /** Calls the listener with the hash of every poster that has come. */
  readonly subscribe = this.stored.add;

  /** The picture in base64; null while it isn't here. */
  async getPoster(sha256: string): Promise<string | null> {
    if (!this.workshops) return null;
    return this.queue.run(() => this.options.store.get(sha256)).catch(() => null);
  }

  /** Settles when nothing is left to do for these workshops; null leaves the posters for later. */
  async follow(workshops: readonly Workshop[] | null): Promise<void> {
    this.workshops = workshops;
    if (!workshops) {
      this.round += 1;
      return;
    }
    const before = this.running;
    const pass = (async () => {
      await before;
      if (this.workshops === workshops) await this.sync(this.round).catch(() => undefined);
    })();
    this.running = pass;
    await pass;
  }

  async clear(): Promise<void> {
    this.workshops = null;
    this.round += 1;
    await this.queue.run(() => this.options.store.clear()).catch(() => undefined);
  }

  private async sync(round: number): Promise<void> {
    const { store, client } = this.options;
    const { workshops } = this;
    const planned = this.plan();
    const missing = await this.queue.run(async () => {
      if (round !== this.round) return [];
      const listed = await store.list();
      const wanted = new Set(planned.map(({ sha256 }) => sha256));
      const unwanted = listed.filter((sha256) => !wanted.has(sha256));
      if (unwanted.length > 0) await store.remove(unwanted);
      return planned.filter(({ sha256 }) => !listed.includes(sha256) && !this.useless.has(sha256));
    });
    if (!client) return;
    const isStubborn = ({ sha256 }: WorkshopPoster) => this.stubborn.has(sha256);
    const inOrder = [
      ...missing.filter((poster) => !isStubborn(poster)),
      ...missing.filter(isStubborn),
    ];
    for (const poster of inOrder) {
      // Those that the next pass is for may need others first.
      if (workshops !== this.workshops || this.options.monotonicNow() < this.pausedUntil) return;
      if ((await this.download(client, poster, round)) === 'stop') return;
    }
  }

  private plan = () => plannedPosters(this.workshops ?? [], this.options.now());

  private async download(
    client: ApiClient,
    poster: WorkshopPoster,
    round: number,
  ): Promise<Verdict> {
    const { hashOf, timeoutMs = DEFAULT_TIMEOUT_MS } = this.options;
    const reply = await withTimeLimit(timeoutMs, (signal) =>
      // The phone's own cache would give a spoilt copy again.
      client.GET(poster.url, { signal, read: 'bytes', headers: { 'Cache-Control': 'no-store' } }),
    ).catch(() => null);
    if (round !== this.round) return 'stop';

    const status = reply?.response.status;
    if (reply && status === 429) return this.pause(retryAfter(reply.response));
    if (status === 404) return 'go on';
    if (!reply?.response.ok) {
      this.stubborn.add(poster.sha256);
      return this.pause(null);
    }
    const bytes = reply.data instanceof Uint8Array ? new Uint8Array(reply.data) : null;
    const isSound =
      bytes !== null && bytes.length <= POSTER_MAX_BYTES && (await hashOf(bytes)) === poster.sha256;
    if (!isSound) {
      this.useless.add(poster.sha256);
      return 'go on';
    }
    return this.keep(poster.sha256, bytes, round);
  }

  private async keep(sha256: string, bytes: Uint8Array, round: number): Promise<Verdict> {
    const text = await this.encode(bytes);
    const isKept = await this.queue
      .run(async () => {
        const isWanted = this.plan().some((poster) => poster.sha256 === sha256);
        if (round !== this.round || !isWanted) return false;
        await this.options.store.put(sha256, text, bytes.length);
        return true;
      })
      .catch(() => {
        this.useless.add(sha256);
        return false;
      });
    if (isKept) this.stored.call(sha256);
    return round === this.round ? 'go on' : 'stop';
  }

  private async encode(bytes: Uint8Array): Promise<string> {
    const slices: string[] = [];
    for (let start = 0; start < bytes.length; start += SLICE_BYTES) {
      slices.push(bytesToBase64(bytes.subarray(start, start + SLICE_BYTES)));
      await this.options.breathe();
    }
    return slices.join('');
  }

  private pause(seconds: number | null): Verdict {
    const ms =
      seconds === null
        ? RETRY_AFTER_ERROR_MS
        : Math.min(seconds, LONGEST_RETRY_AFTER_SECONDS) * 1000;
    this.pausedUntil = this.options.monotonicNow() + ms;
    return 'stop';
  }
}
