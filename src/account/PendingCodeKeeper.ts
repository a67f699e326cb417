import type { AccountStatePublisher } from './AccountStatePublisher';
import type { Account } from './api/authApi';
import {
  type CodeOwner,
  type CodePurpose,
  concerns,
  confirmed,
  hasUnresolved,
  latestOpen,
  markedSent,
  type PendingCode,
  type PendingCodeList,
  parsePendingList,
  preparedCode,
  pruned,
  settled,
} from './pendingCodes';
import { generateRecoveryCode, RANDOM_BYTES } from './recoveryCode';
import { PENDING_CODE_KEY } from './vault/secretKeys';
import type { SecureVault } from './vault/secureVault';

/**
 * Keeps the recovery codes made on this phone. What happens before a request must be stored, or the
 * request is not sent; what follows from an answer holds even when the phone can't store it.
 */
export class PendingCodeKeeper {
  private codes: PendingCodeList = [];

  constructor(
    private readonly vault: SecureVault,
    private readonly state: AccountStatePublisher,
    private readonly randomBytes: (count: number) => Uint8Array,
    private readonly now: () => number,
  ) {}

  get list(): PendingCodeList {
    return this.codes;
  }

  load(stored: string | null) {
    this.codes = parsePendingList(stored);
  }

  /** Leaves the stored list and the published state to the caller. */
  forget() {
    this.codes = [];
  }

  async create(purpose: CodePurpose, owner: CodeOwner): Promise<PendingCode> {
    const made = generateRecoveryCode(this.randomBytes(RANDOM_BYTES));
    const code = preparedCode(purpose, made, owner);
    await this.replace(pruned([...this.codes, code]));
    return code;
  }

  latestOpen(purpose: CodePurpose, owner: CodeOwner): PendingCode | undefined {
    return latestOpen(this.codes, purpose, owner);
  }

  async markSent(ref: string, owner: CodeOwner) {
    await this.replace(markedSent(this.codes, ref, owner, this.now()));
  }

  async settle(ref: string, outcome: 'maybe' | 'refused') {
    await this.replaceQuietly(settled(this.codes, ref, outcome));
  }

  /** True when the server's code is one of those kept here. */
  async confirm(account: Account, sentRef: string | null = null): Promise<boolean> {
    const { codes, applied } = confirmed(this.codes, account, sentRef, this.now());
    await this.replaceQuietly(codes);
    return applied;
  }

  async acknowledge(ref?: string) {
    const written = this.codes.find(
      (code) => code.status === 'confirmed' && (ref === undefined || code.ref === ref),
    );
    await this.keepOnly((code) => code !== written);
  }

  hasUnresolved(accountId: string | null): boolean {
    return hasUnresolved(this.codes, accountId);
  }

  /** The member signs out and has been told what they lose. */
  async discardSent(accountId: string | null) {
    await this.keepOnly((code) => code.status === 'prepared' || !concerns(code, accountId));
  }

  async keepOnly(wanted: (code: PendingCode) => boolean) {
    await this.replaceQuietly(this.codes.filter(wanted));
  }

  private async replaceQuietly(codes: PendingCodeList) {
    await this.replace(codes).catch(() => undefined);
  }

  private async replace(codes: PendingCodeList) {
    if (codes.length === this.codes.length && codes.every((code, i) => code === this.codes[i])) {
      return;
    }
    this.codes = codes;
    this.state.set({ pendingCodes: codes });
    if (codes.length === 0) await this.vault.remove(PENDING_CODE_KEY);
    else await this.vault.set(PENDING_CODE_KEY, JSON.stringify(codes));
  }
}
