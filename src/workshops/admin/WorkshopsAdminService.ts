/*
 * Joins the administration's API with the signed-in account. Reads go through sessionRead,
 * creating through sessionWrite, and changes of an existing workshop through publishedWrite, which
 * is also given the refresh of the public list. Publishing waits for a refresh of its own, and a
 * poster may be sent a second time.
 */
import {
  type SignedIn,
  sessionRead,
  sessionWrite,
  type WriteResult,
} from '@/account/session/callResults';
import { publishedWrite, type RefreshPublished } from '@/account/session/publishedWrite';
import type { ApiResult } from '@/api/call';
import type { ReplyOutcome } from '@/api/reply';
import type { CreateBody, PatchBody } from './editor/workshopForm';
import type { AdminWorkshop } from './records/adminWorkshop';
import type { ManagedState, PosterUpload, WorkshopsAdminApi } from './workshopsAdminApi';

/** Why the server doesn't take a poster, though nothing is wrong with the form. */
export interface PosterRejection {
  kind: 'rejected';
  code: 'too-large' | 'unsupported' | 'storage-full' | 'busy';
  /**
   * On null, a busy reply is waited out for the default time.
   */
  retryAfterSeconds: number | null;
}

interface Parts {
  api: WorkshopsAdminApi;
  account: SignedIn & { currentAccountId(): string | null };
  refreshPublic: RefreshPublished;
  /**
   * Handed in, so that a test can note the pause without spending it.
   */
  wait: (milliseconds: number) => Promise<void>;
}

type Saved = WriteResult<AdminWorkshop>;

const POSTER_BUSY_RETRY_DEFAULT_SECONDS = 5;
const POSTER_BUSY_RETRY_MAX_SECONDS = 10;

/** The workshops' administration, each call made as whoever is signed in. It keeps nothing. */
export class WorkshopsAdminService {
  constructor(private readonly parts: Parts) {}

  readonly options = () => sessionRead(this.parts.account, this.parts.api.options);

  readonly managed = (state: ManagedState) =>
    sessionRead(this.parts.account, (access) => this.parts.api.managed(access, state));

  readonly editor = (id: number) =>
    sessionRead(this.parts.account, (access) => this.parts.api.editor(access, id));

  readonly preview = (id: number) =>
    sessionRead(this.parts.account, (access) => this.parts.api.preview(access, id));

  readonly create = (body: CreateBody) =>
    sessionWrite(this.parts.account, (access) => this.parts.api.create(access, body));

  readonly update = (id: number, body: PatchBody) =>
    this.change((access) => this.parts.api.update(access, id, body));

  /** Ends when the workshop has reached this phone's own list as well, if it can. */
  readonly publish = async (id: number, version: string): Promise<Saved> => {
    const result = await this.change((access) => this.parts.api.publish(access, id, version));
    // The workshop is already published at this point, so a failed refresh must not turn the
    // result into a failure.
    if (result.kind === 'ok') await this.parts.refreshPublic().catch(() => undefined);
    return result;
  };

  readonly unpublish = (id: number) =>
    this.change((access) => this.parts.api.unpublish(access, id));

  readonly deletePoster = (id: number) =>
    this.change((access) => this.parts.api.deletePoster(access, id));

  /** Tries once more when the server is busy with another picture. */
  readonly uploadPoster = async (
    id: number,
    version: string,
    poster: PosterUpload,
  ): Promise<Saved | PosterRejection> => {
    const { account, wait } = this.parts;
    // Noted before the first request, because the account can change while the request or the
    // pause lasts.
    const sender = account.currentAccountId();
    const first = await this.sendPoster(id, version, poster);
    if (first.kind !== 'rejected' || first.code !== 'busy') return first;
    const seconds = first.retryAfterSeconds ?? POSTER_BUSY_RETRY_DEFAULT_SECONDS;
    // A reply that names 30 seconds waits 10,000 ms; one that names none waits 5,000 ms.
    await wait(Math.min(seconds, POSTER_BUSY_RETRY_MAX_SECONDS) * 1000);
    // A repeat is made with the access of whoever is signed in by then, so after a change of
    // account the first refusal stands. The second answer is returned whatever it is, so there is
    // no third try.
    return account.currentAccountId() === sender ? this.sendPoster(id, version, poster) : first;
  };

  private async sendPoster(
    id: number,
    version: string,
    poster: PosterUpload,
  ): Promise<Saved | PosterRejection> {
    // The general result doesn't say which refusal a poster met, so the callback notes it on the
    // side. If the operation runs again, the later answer replaces the note, also with null.
    let rejection: PosterRejection | null = null;
    const result = await this.change(async (access) => {
      const answer = await this.parts.api.uploadPoster(access, id, version, poster);
      rejection = rejectionOf(answer);
      return answer;
    });
    return rejection ?? result;
  }

  /**
   * The fields above use this one only when they are called, so it may be initialised after them.
   */
  private change = (
    operation: (access: string) => Promise<ApiResult<ReplyOutcome<AdminWorkshop>>>,
  ) => publishedWrite(this.parts.account, this.parts.refreshPublic, operation);
}

/**
 * Null means that the answer is no refusal peculiar to posters, and the general result is used
 * instead.
 */
function rejectionOf(answer: ApiResult<unknown>): PosterRejection | null {
  if (answer.kind !== 'error') return null;
  const code = rejectionCode(answer);
  return code && { kind: 'rejected', code, retryAfterSeconds: answer.retryAfterSeconds };
}

/**
 * Size and type are told by the status alone. A 503 needs its code as well: "storage_full" and
 * "busy" are named here, while "maintenance" gives null and stays a general failure.
 */
function rejectionCode({ status, code }: { status: number; code: string }) {
  if (status === 413 || status === 411) return 'too-large';
  if (status === 415) return 'unsupported';
  if (status !== 503) return null;
  if (code === 'storage_full') return 'storage-full';
  return code === 'busy' ? 'busy' : null;
}
