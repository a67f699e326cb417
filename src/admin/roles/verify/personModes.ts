import type { GroupBrief } from '@/account/standing';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import type { ResolvedPerson } from '../rolesApi';
import { type RolesResult, roleMessage } from '../rolesResult';

const { verify, revoke, code, uncertain } = pl.account.roles;

interface Texts {
  title: string;
  question: string;
  confirm: string;
  done: (name: string) => string;
}

export interface PersonMode {
  texts: Texts;
  /** The group through which this is done has to be chosen first. */
  needsGroup: boolean;
  send: (typed: string, group: GroupBrief | null) => Promise<RolesResult<unknown>>;
  /** Null when it can be done; else what stands in the way. */
  obstacle: (person: ResolvedPerson) => string | null;
  /** How things are, after a change of which nobody knows whether it was made. */
  state: (person: ResolvedPerson) => string;
  message: (result: RolesResult<unknown>) => string | null;
}

export const verifying: PersonMode = {
  texts: verify,
  needsGroup: true,
  send: async (typed, group) =>
    group ? getRolesService().verify(typed, group.id) : { kind: 'refused', code: 'group_required' },
  obstacle: ({ verified }) => (verified ? code.alreadyVerified : null),
  state: ({ verified }) => (verified ? uncertain.verifiedNow : uncertain.notVerifiedNow),
  message: roleMessage,
};

export const revoking: PersonMode = {
  texts: revoke,
  needsGroup: false,
  send: (typed) => getRolesService().revokeVerification(typed),
  obstacle: ({ verified }) => (verified ? null : uncertain.notVerifiedNow),
  state: ({ verified }) => (verified ? uncertain.stillVerified : uncertain.notVerifiedNow),
  // The usual words would ask for a verification first.
  message: (result) =>
    result.kind === 'not-verified' ? uncertain.notVerifiedNow : roleMessage(result),
};
