import type { ModuleKey } from '../../src/frame/config/moduleKeys';
import { accountOfPhone } from '../account/accounts';
import { currentDocuments } from '../account/consents';
import { openChallenge, receiveNumber, rejectNumber } from '../account/phoneChallenges';
import type { Account, ConsentKind, Notice, PhoneChallenge, Role } from '../account/records';
import { revokeSessions } from '../account/sessions';
import type { Endpoint } from '../http/endpoints';
import type { Order } from '../http/Orders';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';

/**
 * What a test or a person can make happen on the server's side. Each is reached under
 * /control/ by its name, and typed for callers by `controlClient.ts`.
 */
export const controls = {
  orderNext: (world: World, endpoint: Endpoint, order: Order) =>
    world.orders.place(endpoint, order),
  hold: (world: World, endpoint: Endpoint) => world.orders.hold(endpoint),
  release: (world: World, endpoint: Endpoint) => world.orders.release(endpoint),

  /** Moves the server's clock: codes, tickets, tokens and locks run out by it. */
  moveClock(world: World, byMs: number) {
    world.clockAheadMs += byMs;
  },

  config: (world: World) => world.config,
  /** A module set to null is left out of the answer. */
  setModules(world: World, changes: Partial<Record<ModuleKey, boolean | null>>) {
    const modules = Object.entries({ ...world.config.modules, ...changes });
    world.config = {
      ...world.config,
      modules: Object.fromEntries(modules.filter(([, on]) => on !== null)),
    };
  },
  setVersions(world: World, versions: { min?: string; latest?: string }) {
    const { min_app_version, latest_app_version } = world.config;
    world.config = {
      ...world.config,
      min_app_version: versions.min ?? min_app_version,
      latest_app_version: versions.latest ?? latest_app_version,
    };
  },

  receivedFeedback: (world: World) => world.feedback,

  /** Shares a number with the bot, as the newest challenge asks; answers the code it sends. */
  shareNumber: (world: World, phone: string) => receiveNumber(newestChallenge(world), phone),
  rejectNumber: (world: World) => rejectNumber(newestChallenge(world)),

  members: (world: World) =>
    world.accounts.map(({ phone, standing }) => ({
      phone,
      standing,
      startedAs: world.members.find((member) => member.phone === phone) ?? null,
    })),
  expireAccessTokens(world: World) {
    for (const session of world.sessions) session.accessExpiresAt = 0;
  },
  signOutEverywhere: (world: World, phone: string) => revokeSessions(world, member(world, phone)),
  /** "replaced" freezes the account for its sessions, as when another one takes its number. */
  setStanding(world: World, phone: string, standing: Account['standing']) {
    member(world, phone).standing = standing;
  },
  setRoles(world: World, phone: string, roles: Role[]) {
    member(world, phone).roles = roles;
  },
  setVerified(world: World, phone: string, verified: boolean) {
    member(world, phone).verifiedAt = verified ? world.now() : null;
  },
  setNotices(world: World, phone: string, notices: Notice[]) {
    member(world, phone).notices = notices;
  },
  scheduleDeletion(world: World, phone: string, inDays = 14) {
    const now = world.now();
    member(world, phone).deletion = {
      scheduledAt: now,
      dueAt: now + inDays * DAY_MS,
      source: 'web',
    };
  },

  /** A new version of a document, which every member then owes. */
  raiseConsent(world: World, kind: ConsentKind) {
    const current = currentDocuments(world).find((document) => document.kind === kind);
    if (!current) throw new Error(`There is no document of the kind ${kind}`);
    const version = current.version + 1;
    const body = `${current.body}\n\n## Zmiany\n\nTo jest wersja ${version}.`;
    world.consentDocuments.push({ ...current, version, body });
  },
};

function newestChallenge(world: World): PhoneChallenge {
  const challenge = openChallenge(world, world.challenges.at(-1)?.start ?? '');
  if (!challenge) throw new Error('Nobody waits to prove a number');
  return challenge;
}

function member(world: World, phone: string): Account {
  const account =
    accountOfPhone(world, phone) ?? world.accounts.findLast((other) => other.phone === phone);
  if (!account) throw new Error(`No account has the number ${phone}`);
  return account;
}
