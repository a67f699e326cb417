/*
 * Proves that a caller holds a phone number, by way of a bot. The app creates a challenge under a
 * secret of its own and opens the link with the start token; the bot's side finds the challenge by
 * that token and hands the shared number to receiveNumber, which makes a code. The app then
 * confirms the code, and the challenge goes from pending through contact_received to verified. The
 * app's later calls need both id and secret, the bot's side only the start token.
 */
import { randomInt } from 'node:crypto';
import * as v from 'valibot';
import { remoteConfig } from '../frame/config';
import { Answer, Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import { countUse, HOUR_MS } from '../rateLimits';
import { hashOf, newToken } from '../secrets';
import type { World } from '../world';
import { worldState } from '../worldState';
import { isoTime, maskPhone } from './accounts';
import type { PhoneChallenge } from './records';

export const challenges = worldState((): PhoneChallenge[] => []);

const LIFETIME_MS = 10 * 60_000;
const CODE_ATTEMPTS = 5;

const proof = v.object({ secret: v.pipe(v.string(), v.nonEmpty()) });

export const phoneChallengeEndpoints = endpoints({
  'POST /api/auth/phone-challenges': (call) => {
    const { world, headers, origin } = call;
    if (!remoteConfig(world).modules.accounts) throw new Refusal(503, 'accounts_off');
    const { secret } = read(call, proof);
    const installId = headers['x-install-id'];
    if (!installId) throw new Refusal(400, 'invalid_install_id');
    countUse(world, `challenges of ${installId}`, { times: 20, withinMs: HOUR_MS });
    const challenge: PhoneChallenge = {
      id: newToken(),
      secretHash: hashOf(secret),
      start: newToken(),
      status: 'pending',
      expiresAt: world.now() + LIFETIME_MS,
      phone: null,
      codeHash: null,
      attemptsLeft: CODE_ATTEMPTS,
    };
    challenges(world).push(challenge);
    return new Answer(201, {
      id: challenge.id,
      start_url: `${origin}/telegram/${challenge.start}`,
      start_url_app: `tg://resolve?domain=tavelin_bot&start=${challenge.start}`,
      expires_at: isoTime(challenge.expiresAt),
    });
  },

  'POST /api/auth/phone-challenges/{id}/status': (call) =>
    challengeView(provenChallenge(call, call.path.id, read(call, proof).secret)),

  'POST /api/auth/phone-challenges/{id}/confirm': (call) => {
    const { secret, code } = read(call, v.object({ ...proof.entries, code: v.string() }));
    const challenge = provenChallenge(call, call.path.id, secret);
    const { status } = challenge;
    // Only contact_received has a code to compare, as receiveNumber sets the two together.
    // Confirming again after a success therefore answers 409 with the status "verified".
    if (status !== 'contact_received') return new Answer(409, { status });
    if (hashOf(code) === challenge.codeHash) {
      challenge.status = 'verified';
      // Ten new minutes from the confirmation, however little was left of the first ten.
      challenge.expiresAt = call.world.now() + LIFETIME_MS;
      return challengeView(challenge);
    }
    // Of five tries, the first four wrong ones answer 400 with 4, 3, 2 and 1 left. The fifth
    // brings the count to 0 and ends the challenge, so even the right code is then refused.
    challenge.attemptsLeft -= 1;
    if (challenge.attemptsLeft > 0) {
      return new Answer(400, { status, attempts_left: challenge.attemptsLeft });
    }
    challenge.status = 'expired';
    return new Answer(400, { status: 'expired' });
  },
});

/** The challenge, when the caller knows its secret; to others it doesn't exist. */
export function provenChallenge({ world }: Pick<Call, 'world'>, id: string, secret: string) {
  const challenge = challenges(world).find((other) => other.id === id);
  // An unknown id gives undefined here, which equals no hash, so it can't be told from a wrong
  // secret.
  if (challenge?.secretHash !== hashOf(secret)) throw new Refusal(404, 'not_found');
  expireInTime(world, challenge);
  return challenge;
}

function expireInTime(world: World, challenge: PhoneChallenge) {
  // No timer runs: a challenge expires when somebody next looks it up, so lookups must pass
  // through here before they trust the status. A verified one lapses too; a consumed one keeps its
  // status.
  if (challenge.expiresAt <= world.now() && challenge.status !== 'consumed') {
    challenge.status = 'expired';
  }
}

function challengeView({ status, expiresAt, phone }: PhoneChallenge) {
  const proven = status === 'verified' || status === 'consumed';
  return {
    status,
    expires_at: isoTime(expiresAt),
    verified_expires_at: proven ? isoTime(expiresAt) : null,
    phone_masked: phone && maskPhone(phone),
  };
}

/** The challenge behind the bot's link, while it still waits for a number or a code. */
export function openChallenge(world: World, start: string): PhoneChallenge | undefined {
  const challenge = challenges(world).find((other) => other.start === start);
  if (!challenge) return undefined;
  expireInTime(world, challenge);
  // One with a number stays open, so another number can still be shared. It replaces the phone and
  // the code, but the tries already used stay used.
  return ['pending', 'contact_received'].includes(challenge.status) ? challenge : undefined;
}

/** The bot was given a number: answers the code that it sends back, or null when it refuses. */
export function receiveNumber(challenge: PhoneChallenge, given: string): string | null {
  // The prefix goes only when nine digits follow it: "+48 481 234 567" becomes 481234567, and a
  // bare 481234567 keeps its own leading 48.
  const digits = given.replace(/\D/g, '').replace(/^48(?=\d{9}$)/, '');
  if (digits.length !== 9) {
    rejectNumber(challenge);
    return null;
  }
  // Padded because the code is compared as text: 42 is sent and hashed as "000042".
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  challenge.phone = `+48${digits}`;
  challenge.codeHash = hashOf(code);
  challenge.status = 'contact_received';
  return code;
}

/** Someone else's number proves nothing. */
export function rejectNumber(challenge: PhoneChallenge) {
  challenge.status = 'rejected';
}
