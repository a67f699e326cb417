/*
 * Keeps one list of blocks for each world and answers from it who is kept apart from whom. The
 * endpoints read and change just the blocks made by the signed-in account, while areApart searches
 * the same list in both directions, so a block by either side is enough. The lookups at the end
 * turn a person's id into a name or tell whether it belongs to anyone, and they ask the accounts
 * before the townspeople.
 */
import * as v from 'valibot';
import { accountById, isoTime } from '../account/accounts';
import { displayName } from '../account/profile';
import { signedIn } from '../account/sessions';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import type { World } from '../world';
import { worldState } from '../worldState';
import { members } from '../worlds/members';
import { nameOfTownsperson } from '../worlds/townspeople';

interface Block {
  by: string;
  personId: string;
  createdAt: number;
}

/**
 * Counted for each blocking account, and checked only when a new block would be added.
 */
const MOST_BLOCKS = 200;

const blocks = worldState(({ startedAt }): Block[] => [
  { by: members.anna.id, personId: members.tomasz.id, createdAt: startedAt - 20 * 86_400_000 },
]);

/** Whether either of the two blocks the other: then neither sees the other anywhere. */
export const areApart = (world: World, one: string, other: string) =>
  blocks(world).some(
    ({ by, personId }) => (by === one && personId === other) || (by === other && personId === one),
  );

/** Needs no accepted consents: whoever is harassed must be able to block. */
export const blockEndpoints = endpoints({
  'GET /api/account/blocks': (call) => {
    const { account } = signedIn(call);
    return ownBlocks(call.world, account.id).map((block) => blockView(call.world, block));
  },

  'POST /api/account/blocks': (call) => {
    const { world } = call;
    const { account } = signedIn(call);
    const { person_id } = read(call, v.object({ person_id: v.string() }));
    if (person_id === account.id) throw new Refusal(400, 'invalid_person_id');
    if (!isKnown(world, person_id)) throw new Refusal(404, 'not_found');
    const own = ownBlocks(world, account.id);
    // A repeated request gets the existing block with its first date. With 200 blocks, blocking
    // one of those people again still succeeds, while a further person is refused with 409.
    let block = own.find(({ personId }) => personId === person_id);
    if (!block) {
      if (own.length >= MOST_BLOCKS) throw new Refusal(409, 'block_limit');
      block = { by: account.id, personId: person_id, createdAt: world.now() };
      blocks(world).push(block);
    }
    return blockView(world, block);
  },

  'DELETE /api/account/blocks/{person_id}': (call) => {
    const { account } = signedIn(call);
    const all = blocks(call.world);
    // Finds only the caller's own block, so the two stay apart if the other person made one as
    // well. An id that wasn't blocked gives -1, and the request then ends without an error.
    const index = all.findIndex(
      ({ by, personId }) => by === account.id && personId === call.path.person_id,
    );
    if (index >= 0) all.splice(index, 1);
  },
});

/**
 * Newest first, because new blocks are appended. The result is a copy: a block pushed onto it
 * would be lost, so additions go to blocks(world).
 */
const ownBlocks = (world: World, accountId: string) =>
  blocks(world)
    .filter(({ by }) => by === accountId)
    .toReversed();

const blockView = (world: World, { personId, createdAt }: Block) => ({
  person_id: personId,
  display: displayOf(world, personId),
  created_at: isoTime(createdAt),
});

/** The name that others see; empty for who has none. */
export function displayOf(world: World, personId: string): string {
  const profile = accountById(world, personId)?.profile;
  // An account without a profile is looked up among the townspeople too before the name is left
  // empty.
  return profile ? displayName(profile) : (nameOfTownsperson(personId) ?? '');
}

export const isKnown = (world: World, personId: string): boolean =>
  accountById(world, personId) !== undefined || nameOfTownsperson(personId) !== undefined;
