import { createQueue } from '@/frame/state/queue';
import type { RefreshOutcome } from '@/frame/state/RefreshThrottle';
import { AccountPush, type PushAccount } from './AccountPush';
import { DevicePush } from './DevicePush';
import type { PushPhone } from './PushPhone';
import { PushStatus } from './PushStatus';
import type { ChangesFetchResult, PushApi } from './pushApi';
import { isDeviceKind, type PushKind, type PushTap, pushIdOf } from './pushKinds';
import {
  isValidFor,
  type LocalAudience,
  type PushRequest,
  parsePayload,
  parseServerMessage,
} from './pushPayload';
import type { DevicePushStore, PushStore } from './pushStores';
import { cleanTray, showsMeetingsPush, type Tray } from './pushTray';

interface PushServiceOptions {
  api: PushApi;
  account: PushAccount;
  accountStore: PushStore;
  deviceStore: DevicePushStore;
  phone: PushPhone;
  tray: Tray;
  fetchChanges: () => Promise<ChangesFetchResult>;
  now: () => number;
  /** The server's clock, by which its messages expire. */
  serverNow: () => number;
}

const ACCOUNT_WAIT_MS = 10_000;

/** The phone's registrations for push messages, and what the open app does with each message. */
export class PushService {
  readonly account: AccountPush;
  readonly device: DevicePush;
  readonly phone: PushPhone;

  private readonly status = new PushStatus();
  private refreshMeetings: (() => Promise<RefreshOutcome>) | null = null;

  constructor(private readonly options: PushServiceOptions) {
    const parts = { ...options, status: this.status, queue: createQueue() };
    this.account = new AccountPush(parts);
    this.device = new DevicePush(parts);
    this.phone = options.phone;
  }

  readonly getSnapshot = this.status.getSnapshot;
  readonly subscribe = this.status.subscribe;

  /** Does nothing while another change is being made. */
  async switchKind(kind: PushKind, isWanted: boolean): Promise<void> {
    if (this.getSnapshot().busy) return;
    const change = isWanted ? 'enable' : 'disable';
    await (isDeviceKind(kind) ? this.device[change](kind) : this.account[change](kind));
  }

  setMeetingsRefresh(refresh: (() => Promise<RefreshOutcome>) | null) {
    this.refreshMeetings = refresh;
  }

  /**
   * Removes shown messages that no longer concern this phone or that have expired. Whoever opens
   * the app past a message about meetings finds them up to date, too.
   */
  async cleanTray(): Promise<void> {
    const { tray, serverNow } = this.options;
    await cleanTray(tray, await this.localAudience(), serverNow());
    if (await showsMeetingsPush(tray)) await this.updateMeetings();
  }

  /** Whether a message that arrives while the app is open is shown. */
  async shouldPresent({ identifier, content }: PushRequest): Promise<boolean> {
    const message = parseServerMessage(content);
    if (message?.type === 'revoke') {
      this.dismiss(pushIdOf(message.eventId));
      return false;
    }
    if (message?.payload.kind === 'meetings_changed') {
      // The member sees the meetings themselves instead.
      this.updateMeetings().catch(() => undefined);
      return false;
    }
    if (await this.validPayload({ identifier, content })) return true;
    this.dismiss(identifier);
    return false;
  }

  /** What a tapped message leads to; null when it no longer concerns this phone. */
  async tapped({ identifier, content }: PushRequest): Promise<PushTap | null> {
    this.dismiss(identifier);
    await this.accountRead();
    const payload = await this.validPayload({ identifier, content });
    if (payload?.kind === 'meetings_changed') this.updateMeetings().catch(() => undefined);
    return payload && { kind: payload.kind, eventId: payload.eventId };
  }

  private async validPayload({ identifier, content }: PushRequest) {
    const payload = parsePayload(content, identifier);
    const audience = await this.localAudience();
    return isValidFor(payload, audience, this.options.serverNow()) ? payload : null;
  }

  private async localAudience(): Promise<LocalAudience> {
    return {
      registrationId: await this.account.registrationId(),
      device: await this.device.isRegistered(),
    };
  }

  private async updateMeetings() {
    if (!this.refreshMeetings || !(await this.device.isRegistered())) return;
    const outcome = await this.refreshMeetings();
    if (outcome === 'updated' || outcome === 'not-modified') await this.device.markMeetingsSeen();
  }

  private dismiss(identifier: string) {
    this.options.tray.dismiss(identifier).catch(() => undefined);
  }

  /** Settles when it is known who is signed in, or when that takes too long. */
  private accountRead(): Promise<void> {
    const { account } = this.options;
    const isRead = () => account.getSnapshot().status !== 'loading';
    if (isRead()) return Promise.resolve();
    return new Promise((resolve) => {
      const end = () => {
        clearTimeout(timer);
        unsubscribe();
        resolve();
      };
      const timer = setTimeout(end, ACCOUNT_WAIT_MS);
      const unsubscribe = account.subscribe(() => isRead() && end());
    });
  }
}
