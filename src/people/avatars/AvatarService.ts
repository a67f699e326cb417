/*
 * Keeps other people's photos and the member's own avatar for one account at a time, and turns
 * what the server answers into results that screens can show. Photos go through PhotoCache, the
 * own avatar through OwnRecord, which decides whether an answer may replace what is held. Methods
 * that start work for the account first call followAccount, so nothing of a former owner is used;
 * the cached getters merely compare the owner. Whatever changes the held data calls the listeners,
 * and the round tells views when to ask for photos anew.
 */
import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';
import type { ApiError, ApiResult } from '@/api/call';
import { Listeners } from '@/frame/state/Listeners';
import { OwnRecord } from '../OwnRecord';
import type { AvatarApi, OwnAvatar } from './avatarApi';
import { type AvatarFailure, refusal, uploadRefusal } from './avatarFailure';
import { snapshotOf } from './avatarValue';
import { PhotoCache, type PhotoCacheLimits, photoUri } from './PhotoCache';

export type OwnAvatarResult = { kind: 'ok'; data: OwnAvatar } | AvatarFailure;

/** "changed": the photo is gone, or no longer the one that was reported. */
export type ReportedPhotoResult = { kind: 'ok'; uri: string } | { kind: 'changed' | 'failed' };

/**
 * Whichever is reached first counts: with 200 photos, the 8,388,608 characters allow about 41,900
 * for each, or some 31 kB of picture before base64.
 */
const CACHE_LIMITS: PhotoCacheLimits = { items: 200, characters: 8 * 1024 * 1024 };
const BUSY_WAIT_SECONDS = 5;
const LONGEST_BUSY_WAIT_SECONDS = 10;

/**
 * Owns whatever avatars fetch from the server. All of it stays in memory, and goes as soon as
 * somebody else is signed in.
 */
export class AvatarService {
  private readonly listeners = new Listeners();
  private readonly photos: PhotoCache;
  private own = new OwnRecord<OwnAvatar>();
  private owner: string | null;
  private round = 0;

  constructor(
    private readonly api: AvatarApi,
    private readonly account: Pick<
      AccountService,
      'currentAccountId' | 'subscribe' | 'session' | 'refreshAccount'
    >,
    limits = CACHE_LIMITS,
  ) {
    // downloadPhoto is a field, and fields are set before this body runs, so it can be handed over
    // already bound.
    this.photos = new PhotoCache(this.downloadPhoto, limits, () => this.listeners.call());
    this.owner = account.currentAccountId();
    account.subscribe(() => this.followAccount());
  }

  readonly subscribe = this.listeners.add;

  /** Grows whenever views should ask for their photos again. */
  readonly photoRound = () => this.round;

  clear() {
    this.photos.clear();
    // Answers that are still on their way go into the old record.
    this.own = new OwnRecord();
    this.owner = this.account.currentAccountId();
    // Comes last, so that listeners who read back find empty stores and the new owner.
    // PhotoCache.clear does not call them itself.
    this.startRound();
  }

  forgetMissing() {
    if (this.photos.forgetMissing()) this.startRound();
  }

  // Other people's photos

  /** Undefined while nothing is known of the photo, null when there is none. */
  peekPhoto(path: string): string | null | undefined {
    // Only compares and does not clear, because clearing calls the listeners, and that must not
    // come from a mere look.
    return this.isOwnersTurn() ? this.photos.peek(path) : undefined;
  }

  holdPhoto(path: string): () => void {
    return this.photos.hold(path);
  }

  async photo(path: string): Promise<string | null> {
    this.followAccount();
    // Signed out, there is nobody to ask as, so no download starts and nothing is marked as
    // missing.
    return this.owner === null ? null : this.photos.get(path);
  }

  /**
   * Goes past the cache: the picture is neither looked up there nor kept.
   */
  async reportedPhoto(reportId: number): Promise<ReportedPhotoResult> {
    const result = await this.call((access) => this.api.reportedPhoto(access, reportId));
    if (result.kind === 'ok') return { kind: 'ok', uri: photoUri(result.data) };
    return { kind: isGone(result) ? 'changed' : 'failed' };
  }

  // The member's own avatar

  ownCached(): OwnAvatar | null {
    return this.isOwnersTurn() ? this.own.value : null;
  }

  async ownAvatar(): Promise<OwnAvatarResult> {
    this.followAccount();
    // Must come before the request: it notes which changes are under way now, and from that the
    // answer is later judged old or not.
    const settle = this.own.beginRead();
    const result = await this.call(this.api.ownAvatar);
    if (result.kind !== 'ok') return this.failure(result, refusal);
    const data = settle(result.data);
    this.listeners.call();
    return { kind: 'ok', data };
  }

  setPreset(preset: string): Promise<OwnAvatarResult> {
    return this.change(
      (access) => this.api.setPreset(access, preset),
      ({ avatar }) => avatar?.kind === 'preset' && avatar.preset === preset,
    );
  }

  remove(): Promise<OwnAvatarResult> {
    return this.change(this.api.remove, ({ avatar }) => avatar === null);
  }

  async uploadPhoto(bytes: Uint8Array<ArrayBuffer>, type: string): Promise<OwnAvatarResult> {
    this.followAccount();
    const { owner } = this;
    // Taken before the first try. If the answer is lost, a photo with another digest than this one
    // shows that the upload was made.
    const before = photoDigest(this.own.value);
    const upload = () =>
      this.change(
        (access) => this.api.uploadPhoto(access, bytes, type),
        (own) => photoDigest(own) !== null && photoDigest(own) !== before,
        uploadRefusal,
      );

    const result = await upload();
    if (result.kind === 'ok' || result.reason !== 'busy') return result;
    // The server's own wish goes first, even 0, but never beyond the limit: 30 becomes 10, and no
    // wish at all becomes 5.
    const seconds = result.retryAfterSeconds ?? BUSY_WAIT_SECONDS;
    await wait(Math.min(seconds, LONGEST_BUSY_WAIT_SECONDS));
    // The photo must not go to whoever has signed in meanwhile.
    if (this.account.currentAccountId() !== owner) return SIGNED_OUT;
    return upload();
  }

  /** A change whose answer was lost may have been made all the same: the server is asked once. */
  private async change(
    request: (access: string) => Promise<ApiResult<OwnAvatar>>,
    isMade: (own: OwnAvatar) => boolean,
    refusalOf = refusal,
  ): Promise<OwnAvatarResult> {
    this.followAccount();
    const settle = this.own.beginChange();
    let result = await this.call(request);
    // Only a lost answer leaves the outcome open. A refusal is certain, and for "offline" the
    // server is not asked.
    if (result.kind === 'network') {
      const now = await this.call(this.api.ownAvatar);
      if (now.kind === 'ok' && isMade(now.data)) result = now;
    }
    // Has to run after a failure too, with null: it ends the change in the record, and without it
    // later reads would still count as possibly old.
    const own = settle(result.kind === 'ok' ? result.data : null);
    if (result.kind !== 'ok') return this.failure(result, refusalOf);
    this.listeners.call();
    // May be newer than this change's own answer: if the second of two saves is answered first,
    // the first then gets the second's record. After a success the record is not empty, so the
    // fallback only satisfies the type.
    return { kind: 'ok', data: own ?? result.data };
  }

  private failure(
    result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
    refusalOf: (error: ApiError) => AvatarFailure,
  ): AvatarFailure {
    switch (result.kind) {
      case 'error': {
        const failure = refusalOf(result);
        // So that the account screen knows which consents are missing.
        if (failure.reason === 'consents') this.account.refreshAccount().catch(() => undefined);
        return failure;
      }
      case 'network':
      case 'offline':
        return { kind: 'failed', reason: 'network', retryAfterSeconds: null, detail: '' };
      default:
        return SIGNED_OUT;
    }
  }

  /**
   * Null lets the cache remember that the photo is gone; undefined, for any other failure, leaves
   * no trace, so the next view asks again.
   */
  private readonly downloadPhoto = async (personId: string, sha256: string) => {
    const result = await this.call((access) => this.api.photo(access, personId, sha256));
    if (result.kind === 'ok') return result.data;
    return isGone(result) ? null : undefined;
  };

  private call<Data>(
    request: (access: string) => Promise<ApiResult<Data>>,
  ): Promise<SessionCallResult<Data>> {
    return callSafely(this.account.session, request);
  }

  private isOwnersTurn() {
    return this.account.currentAccountId() === this.owner;
  }

  private followAccount() {
    if (!this.isOwnersTurn()) this.clear();
  }

  private startRound() {
    this.round += 1;
    this.listeners.call();
  }
}

const SIGNED_OUT: AvatarFailure = {
  kind: 'failed',
  reason: 'signed-out',
  retryAfterSeconds: null,
  detail: '',
};

const isGone = (result: SessionCallResult<unknown>) =>
  result.kind === 'error' && result.status === 404;

/**
 * Null for no record, no avatar and a preset alike, so comparing digests tells photos apart and
 * nothing else.
 */
const photoDigest = (own: OwnAvatar | null) => {
  const snapshot = snapshotOf(own?.avatar);
  return snapshot?.kind === 'photo' ? snapshot.sha256 : null;
};

const wait = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));
