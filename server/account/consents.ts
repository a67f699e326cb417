/*
 * Keeps the documents that members have to accept and the record of what each has accepted.
 * Documents are stored in all their versions, of which the newest of each kind counts. What a
 * member owes is not stored but worked out from the two lists, so a new version is owed at once by
 * everybody.
 */
import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import type { World } from '../world';
import { worldState } from '../worldState';
import { isoTime } from './accounts';
import { type Account, CONSENT_KINDS, type ConsentDocument } from './records';
import { signedIn } from './sessions';
import { startingDocuments } from './startingDocuments';

export const consentDocuments = worldState(startingDocuments);

export const consentList = v.array(
  v.object({ kind: v.picklist(CONSENT_KINDS), version: v.pipe(v.number(), v.safeInteger()) }),
);

export const consentEndpoints = endpoints({
  'GET /api/consents/current': ({ world }) => currentDocuments(world),

  'GET /api/consents/{kind}/{version}': ({ world, path }) => {
    // A version that is not a number becomes NaN, which equals nothing, and so ends in the same
    // 404 as an unknown one.
    const document = consentDocuments(world).find(
      ({ kind, version }) => kind === path.kind && version === Number(path.version),
    );
    if (!document) throw new Refusal(404, 'not_found');
    return document;
  },

  'GET /api/account/consents': (call) => consentHistory(call.world, signedIn(call).account),

  'POST /api/account/consents': (call) => {
    const { account } = signedIn(call);
    const { consents } = read(call, v.object({ consents: consentList }));
    return { consents_required: acceptConsents(call.world, account, consents) };
  },
});

/** The newest version of each kind. */
export function currentDocuments(world: World): ConsentDocument[] {
  return CONSENT_KINDS.flatMap((kind) => {
    // filter makes a new array, so the sorting below leaves the stored order alone. A kind without
    // documents adds nothing to the result.
    const versions = consentDocuments(world).filter((document) => document.kind === kind);
    return versions.sort((a, b) => b.version - a.version).slice(0, 1);
  });
}

/** Records the consents, whole or not at all, and answers what is still owed. */
export function acceptConsents(
  world: World,
  account: Account,
  consents: v.InferOutput<typeof consentList>,
) {
  const current = currentDocuments(world);
  // Every entry is matched before the first is recorded; one outdated version throws here and
  // leaves the account unchanged.
  const accepted = consents.map(({ kind, version }) => {
    const document = current.find((other) => other.kind === kind && other.version === version);
    if (!document) throw new Refusal(409, 'consents_outdated');
    return document;
  });
  for (const { kind, version, checkbox_label } of accepted) {
    // A document without a checkbox label has nothing to tick, so it is recorded as shown and
    // still counts as settled.
    const action = checkbox_label ? 'accepted' : 'shown';
    account.consents.push({ kind, version, action, at: world.now() });
  }
  return owedConsents(world, account);
}

export function owedConsents(world: World, account: Account) {
  // Only the exact version settles a document: whoever accepted terms 1 owes terms 2 once that is
  // current.
  return currentDocuments(world)
    .filter((document) => !account.consents.some((entry) => isOf(document, entry)))
    .map(({ kind, version, title }) => ({ kind, version, title }));
}

/** Whose call this is, for what nobody may use before they have accepted everything. */
export function signedInWithConsents(call: Call): Account {
  const { account } = signedIn(call);
  if (owedConsents(call.world, account).length > 0) throw new Refusal(409, 'consents_required');
  return account;
}

export function consentHistory(world: World, account: Account) {
  // The newest entry comes first. Reversing a copy keeps the account's own list in the order of
  // acceptance.
  return account.consents.toReversed().map(({ kind, version, action, at }) => ({
    kind,
    version,
    title: consentDocuments(world).find((document) => isOf(document, { kind, version }))?.title,
    action,
    at: isoTime(at),
  }));
}

type Version = Pick<ConsentDocument, 'kind' | 'version'>;

const isOf = (document: Version, entry: Version) =>
  document.kind === entry.kind && document.version === entry.version;
