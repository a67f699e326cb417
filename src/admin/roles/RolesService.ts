import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { RoleBrief } from '@/account/standing';
import type { ApiResult } from '@/api/call';
import { Listeners } from '@/frame/state/Listeners';
import type { RolesApi } from './rolesApi';
import { type RolesResult, rolesResultOf } from './rolesResult';

/**
 * Roles and verifications. Nobody can be looked up here: a person shows their code, and the code
 * leads to them once. The member's own roles are remembered for their next visit.
 */
export class RolesService {
  private held: { accountId: string; roles: RoleBrief[] } | null = null;
  /** Counts what changes the held roles: an answer that was overtaken is not kept. */
  private loads = 0;
  private readonly listeners = new Listeners();

  constructor(
    private readonly api: RolesApi,
    private readonly account: Pick<
      AccountService,
      'session' | 'currentAccountId' | 'refreshAccountChecked'
    >,
  ) {}

  readonly subscribe = this.listeners.add;

  /** Null until they have been loaded for whoever is signed in now. */
  readonly getRoles = (): RoleBrief[] | null =>
    this.held?.accountId === this.account.currentAccountId() ? this.held.roles : null;

  async ownRoles(): Promise<RolesResult<RoleBrief[]>> {
    this.loads += 1;
    const load = this.loads;
    const result = await this.read((access) => this.api.ownRoles(access));
    if (result.kind === 'ok' && load === this.loads) this.store(result.data);
    return result;
  }

  clearOwnRoles() {
    this.loads += 1;
    if (this.getRoles()?.length !== 0) this.store([]);
  }

  /** Asks for everything that a change of the member's roles may have touched. */
  async refreshStanding(): Promise<'ok' | 'offline'> {
    const account = await this.account.refreshAccountChecked();
    const roles = await this.ownRoles();
    return account === 'ok' && roles.kind === 'ok' ? 'ok' : 'offline';
  }

  /** Whatever the answer, the roles are looked up; without one, they tell what came of it. */
  async resign(grantId: number): Promise<RolesResult<undefined>> {
    const member = this.account.currentAccountId();
    const result = await this.write((access) => this.api.resign(access, grantId));
    const standing = await this.refreshStanding();
    const isTold = standing === 'ok' && member === this.account.currentAccountId();
    if (result.kind !== 'uncertain' || !isTold) return result;
    const isHeld = this.getRoles()?.some(
      ({ id, status }) => id === grantId && status !== 'revoked',
    );
    return isHeld ? result : { kind: 'ok', data: undefined };
  }

  readonly issueCode = () => this.read((access) => this.api.issueHandleCode(access));

  readonly resolve = (code: string) => this.read((access) => this.api.resolve(access, code));

  readonly verify = (code: string, groupId: number) =>
    this.write((access) => this.api.verify(access, code, groupId));

  readonly revokeVerification = (code: string) =>
    this.write((access) => this.api.revokeVerification(access, code));

  readonly groups = (search: string, page = 1) =>
    this.read((access) => this.api.adminGroups(access, search, page));

  readonly admins = (groupId: number) =>
    this.read((access) => this.api.groupAdmins(access, groupId));

  readonly grantAdmin = (groupId: number, code: string, verify: boolean) =>
    this.write((access) => this.api.grantAdmin(access, groupId, code, verify));

  readonly revokeAdmin = (groupId: number, grantId: number) =>
    this.write((access) => this.api.revokeAdmin(access, groupId, grantId));

  readonly restoreAdmin = (groupId: number, grantId: number) =>
    this.write((access) => this.api.restoreAdmin(access, groupId, grantId));

  readonly verified = (groupId: number, page = 1) =>
    this.read((access) => this.api.verifiedList(access, groupId, page));

  readonly revokeVerified = (groupId: number, verificationId: number) =>
    this.write((access) => this.api.revokeVerified(access, groupId, verificationId));

  private store(roles: RoleBrief[]) {
    const accountId = this.account.currentAccountId();
    if (accountId === null) return;
    this.held = { accountId, roles };
    this.listeners.call();
  }

  private readonly read = <Data>(call: (access: string) => Promise<ApiResult<Data>>) =>
    this.run(call, false);

  private readonly write = <Data>(call: (access: string) => Promise<ApiResult<Data>>) =>
    this.run(call, true);

  private async run<Data>(call: (access: string) => Promise<ApiResult<Data>>, isWrite: boolean) {
    return rolesResultOf(await callSafely(this.account.session, call), isWrite);
  }
}
