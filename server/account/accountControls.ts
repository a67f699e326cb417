/*
 * Lets tests and developers change accounts directly, without the PIN, ticket or session that the
 * endpoints ask for. Each control takes the world first, finds the account by its number and
 * writes to the same records that the endpoints read, so a change shows in the next call. Where no
 * account, challenge or document fits, it throws a plain error and not a refusal.
 */
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { type Member, members } from '../worlds/members';
import { accountOfPhone, accounts } from './accounts';
import { consentDocuments, currentDocuments } from './consents';
import { challenges, openChallenge, receiveNumber, rejectNumber } from './phoneChallenges';
import { phoneSession } from './phoneSession';
import type { Account, ConsentKind, Notice, PhoneChallenge, Role } from './records';
import { revokeSessions, sessions } from './sessions';

export const accountControls = {
  /** Shares a number with the bot, as the newest challenge asks; answers the code it sends. */
  shareNumber: (world: World, phone: string) => receiveNumber(newestChallenge(world), phone),
  rejectNumber: (world: World) => rejectNumber(newestChallenge(world)),

  // startedAs names the prepared member with the same id, so it survives a change of number;
  // accounts opened later have null.
  members: (world: World) =>
    accounts(world).map(({ id, phone, standing }) => ({
      phone,
      standing,
      startedAs: Object.values<Member>(members).find((member) => member.id === id) ?? null,
    })),
  /** Answers what the browser's storage needs for the app to start signed in. */
  signIn: (world: World, phone: string) => phoneSession(world, accountOf(world, phone)),
  expireAccessTokens(world: World) {
    // Time 0 has long passed on the clock, so the access tokens run out while the sessions
    // themselves stay in the list.
    for (const session of sessions(world)) session.accessExpiresAt = 0;
  },
  signOutEverywhere: (world: World, phone: string) =>
    revokeSessions(world, accountOf(world, phone)),
  /** "replaced" freezes the account for its sessions, as when another one takes its number. */
  setStanding(world: World, phone: string, standing: Account['standing']) {
    accountOf(world, phone).standing = standing;
  },
  setRoles(world: World, phone: string, roles: Role[]) {
    accountOf(world, phone).roles = roles;
  },
  setVerified(world: World, phone: string, verified: boolean) {
    accountOf(world, phone).verifiedAt = verified ? world.now() : null;
  },
  setNotices(world: World, phone: string, notices: Notice[]) {
    accountOf(world, phone).notices = notices;
  },
  // Only notes the dates: with the default, dueAt lies 14 days after the world's present time.
  scheduleDeletion(world: World, phone: string, inDays = 14) {
    const now = world.now();
    accountOf(world, phone).deletion = {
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
    // Adds version 2 beside version 1 instead of overwriting it, because the consent history looks
    // up the titles of old versions.
    consentDocuments(world).push({ ...current, version, body });
  },
};

function newestChallenge(world: World): PhoneChallenge {
  // Looks at the last challenge only. If that one is no longer open, an older one is not tried.
  const challenge = openChallenge(world, challenges(world).at(-1)?.start ?? '');
  if (!challenge) throw new Error('Nobody waits to prove a number');
  return challenge;
}

export function accountOf(world: World, phone: string): Account {
  // The account that the number opens comes first. Failing that, the last replaced one with the
  // number is taken, so setStanding can also bring a replaced account back.
  const found =
    accountOfPhone(world, phone) ?? accounts(world).findLast((other) => other.phone === phone);
  if (!found) throw new Error(`No account has the number ${phone}`);
  return found;
}
