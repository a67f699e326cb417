/*
 * Takes proposals for new groups from sending to decision, and turns an accepted one into a listed
 * group. A proposal is stored as pending; its proposer may withdraw it, and a main admin of the
 * proposed group may accept or reject it. These outcomes pass through decide, which stamps the
 * time and drops the access details, so slots must be copied to the directory before it runs.
 * Readers get a proposalView, whose content depends on who is reading.
 */
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import { accountById, isoTime } from '../../account/accounts';
import { profileView } from '../../account/profile';
import type { Account } from '../../account/records';
import { Answer, Refusal } from '../../http/Answer';
import { type Call, endpoints } from '../../http/endpoints';
import { readForm, refuseFields } from '../../http/readForm';
import { directoryChanged, directoryOf } from '../../meetings/directory';
import type { Group } from '../../meetings/records';
import { plainText } from '../../plainText';
import type { World } from '../../world';
import { fellowships } from '../../worlds/fellowships';
import { obstacleOf } from '../handleCodes';
import { isMainAdminOf, runsGroup, signedInWithProfile } from '../rights';
import { makeMeetingAdmin } from '../roles';
import { logChange } from './changeLog';
import { accessFlags } from './editorView';
import { day, description, email, name } from './formFields';
import { groupWithCity } from './groups';
import { MAX_PENDING_PROPOSALS, MAX_PROPOSAL_SLOTS, regions } from './options';
import { type Proposal, proposals } from './proposalRecords';
import { ruleText } from './ruleText';
import { type ProposedSlot, proposedSlot } from './slotForm';
import { addSlot, nextId } from './writeSlot';

const PER_PAGE = 20;
/**
 * The least length of a reason for rejecting, counted after trimming.
 */
const REASON_MIN = 10;

/**
 * Checks each field alone. That a slot with a place has a location depends on two fields, so
 * refuseWithoutPlaces looks at it afterwards.
 */
const proposalForm = v.object({
  client_ref: v.pipe(v.string(), v.uuid()),
  group: v.object({
    name: name(),
    fellowship: v.picklist(fellowships.map(({ code }) => code)),
    region: v.nullable(v.picklist(regions.map(({ code }) => code))),
    email: email(),
    description: description(),
    founded_on: v.nullable(day()),
  }),
  slots: v.pipe(v.array(proposedSlot), v.minLength(1), v.maxLength(MAX_PROPOSAL_SLOTS)),
  note_for_reviewer: v.pipe(v.string(), v.maxLength(500)),
});

/**
 * Trimming comes before the length check, so ten spaces don't pass as a reason.
 */
const rejection = v.object({
  note: v.pipe(v.string(), v.trim(), v.minLength(REASON_MIN), v.maxLength(500)),
});

export const proposalEndpoints = endpoints({
  'POST /api/admin/meeting-proposals': (call) => {
    const { world } = call;
    const proposer = signedInWithProfile(call);
    const form = readForm(call, proposalForm);
    const own = proposals(world).filter(({ proposerId }) => proposerId === proposer.id);
    const sent = own.find(({ clientRef }) => clientRef === form.client_ref);
    // A repeated sending gets the stored proposal in its present state. This comes before the
    // limit, or resending the third pending proposal would be refused as a fourth.
    if (sent) return new Answer(201, proposalView(world, proposer, sent));
    refuseWithoutPlaces(form.slots);
    // Decided proposals don't count. With a limit of 3, two pending ones leave room for one more
    // and three do not.
    if (own.filter(({ status }) => status === 'pending').length >= MAX_PENDING_PROPOSALS) {
      throw new Refusal(409, 'too_many_pending', {
        detail: `Na decyzję mogą czekać najwyżej ${MAX_PENDING_PROPOSALS} zgłoszenia.`,
      });
    }
    const proposal: Proposal = {
      id: randomUUID(),
      clientRef: form.client_ref,
      proposerId: proposer.id,
      status: 'pending',
      createdAt: world.now(),
      reviewedAt: null,
      group: form.group,
      slots: form.slots,
      note: form.note_for_reviewer,
      decisionNote: '',
      createdGroupId: null,
    };
    proposals(world).push(proposal);
    // A main admin of the proposed group needs no second opinion. accept alters this same object,
    // so the view below already shows it as accepted.
    if (isMainAdminOf(proposer, proposal.group)) accept(world, proposer, proposal);
    return new Answer(201, proposalView(world, proposer, proposal));
  },

  'GET /api/admin/meeting-proposals/mine': (call) => {
    const account = signedInWithProfile(call);
    return pageBefore(call, account, ({ proposerId }) => proposerId === account.id);
  },

  'GET /api/admin/meeting-proposals/review': (call) => {
    const admin = signedInWithProfile(call);
    // Any active main_admin role opens the list; isMainAdminOf then picks the proposals that this
    // admin may decide.
    if (!admin.roles.some(({ role, status }) => role === 'main_admin' && status === 'active')) {
      throw new Refusal(403, 'forbidden');
    }
    // Anything but "decided", a missing status included, asks for the pending ones. Withdrawn
    // proposals count as decided.
    const isPending = call.query.get('status') !== 'decided';
    return pageBefore(
      call,
      admin,
      ({ group, status }) => isMainAdminOf(admin, group) && (status === 'pending') === isPending,
    );
  },

  'GET /api/admin/meeting-proposals/{id}': (call) => {
    const account = signedInWithProfile(call);
    const proposal = proposalOf(call);
    // The proposer and those who may decide can read it; others are refused.
    if (proposal.proposerId !== account.id && !isMainAdminOf(account, proposal.group)) {
      throw new Refusal(403, 'forbidden');
    }
    return proposalView(call.world, account, proposal);
  },

  'POST /api/admin/meeting-proposals/{id}/accept': (call) => {
    const { admin, proposal } = toDecide(call);
    return accept(call.world, admin, proposal);
  },

  'POST /api/admin/meeting-proposals/{id}/reject': (call) => {
    // The state is checked before the note is read, so a proposal already decided answers 409 even
    // if the note is too short.
    const { admin, proposal } = toDecide(call);
    const { note } = readForm(call, rejection);
    decide(call.world, proposal, { status: 'rejected', decisionNote: note });
    return proposalView(call.world, admin, proposal);
  },

  'POST /api/admin/meeting-proposals/{id}/withdraw': (call) => {
    const account = signedInWithProfile(call);
    const proposal = proposalOf(call);
    // Withdrawing belongs to the proposer alone; a main admin has to reject instead.
    if (proposal.proposerId !== account.id) throw new Refusal(403, 'forbidden');
    refuseDecided(proposal);
    decide(call.world, proposal, { status: 'withdrawn' });
    return proposalView(call.world, account, proposal);
  },
});

function proposalOf({ world, path }: Call<'id'>): Proposal {
  // Stored ids are in lower case, as randomUUID makes them, so an id typed in capitals is found
  // too.
  const proposal = proposals(world).find(({ id }) => id === path.id.toLowerCase());
  if (!proposal) throw new Refusal(404, 'not_found');
  return proposal;
}

/**
 * The shared entrance to accepting and rejecting. The right is checked before the state, so
 * somebody without it doesn't learn whether the proposal was decided.
 */
function toDecide(call: Call<'id'>) {
  const admin = signedInWithProfile(call);
  const proposal = proposalOf(call);
  if (!isMainAdminOf(admin, proposal.group)) throw new Refusal(403, 'forbidden');
  refuseDecided(proposal);
  return { admin, proposal };
}

function refuseDecided({ status }: Proposal) {
  if (status === 'pending') return;
  throw new Refusal(409, 'already_decided', { detail: 'To zgłoszenie jest już rozpatrzone.' });
}

/** How to join online is kept no longer than it takes to decide. */
function decide(world: World, proposal: Proposal, outcome: Partial<Proposal>) {
  // Changes the stored record itself, so whoever holds the proposal sees the outcome at once.
  Object.assign(proposal, outcome, { reviewedAt: world.now() });
  // Makes new slot objects without access and leaves the old ones untouched, since seeded
  // proposals share theirs.
  proposal.slots = proposal.slots.map(({ access: _, ...slot }) => slot);
}

function refuseWithoutPlaces(slots: ProposedSlot[]) {
  // Reports the first slot that lacks a place. If slot 0 is online and slot 1 meets in person
  // without a location, the error is filed under slots.1.location.city.
  const missing = slots.findIndex(({ form, location }) => form !== 'online' && !location);
  if (missing >= 0) refuseFields({ [`slots.${missing}.location.city`]: ['Wpisz miasto.'] });
}

/** Lists the group, and gives it to whoever proposed it. */
function accept(world: World, admin: Account, proposal: Proposal) {
  const { groups } = directoryOf(world);
  // The proposed fields come first, so the values set here win. Acceptance also counts as the
  // first confirmation.
  const group: Group = {
    ...proposal.group,
    id: nextId(groups),
    confirmedAt: world.now(),
    status: 'active',
    status_note: '',
    suspended_until: null,
    movedToGroupId: null,
  };
  groups.push(group);
  // This must come before decide, which strips the access details; afterwards the listed slots
  // would have no way to join online.
  const slots = proposal.slots.map((slot) => addSlot(world, group, slot));
  decide(world, proposal, { status: 'accepted', createdGroupId: group.id });
  directoryChanged(world, slots);

  const proposer = accountById(world, proposal.proposerId);
  // An obstacle withholds the role, not the listing: the group is already in the directory by now,
  // and the answer gives the reason.
  const obstacle = roleObstacle(proposer, group);
  if (proposer && !obstacle) makeMeetingAdmin(world, proposer, group);
  const proposer_role = obstacle ? 'not_granted' : 'granted';
  logChange(world, admin, {
    groupId: group.id,
    action: 'proposal_accept',
    changes: { name: [group.name], proposer_role: [proposer_role] },
  });
  return {
    group_id: group.id,
    slot_ids: slots.map(({ id }) => id),
    proposer_role,
    proposer_role_reason: obstacle ?? '',
  };
}

/**
 * Returns the reason why the proposer can't be given the role, or null if nothing stands in the
 * way. The first reason found is the one reported, so "not_verified" appears only when the earlier
 * checks have passed.
 */
function roleObstacle(proposer: Account | undefined, group: Group): string | null {
  if (!proposer) return 'not_found';
  if (isMainAdminOf(proposer, group)) return 'main_admin_self';
  return obstacleOf(proposer) ?? (proposer.verifiedAt === null ? 'not_verified' : null);
}

/**
 * Lists the newest first, a page at a time. The caller's test decides what is listed, while the
 * reader decides what each view reveals.
 */
function pageBefore(
  { world, query }: Call,
  reader: Account,
  isListed: (proposal: Proposal) => boolean,
) {
  const before = query.get('before');
  // filter makes a new array, so sorting leaves the world's own list in its order. A time that
  // can't be parsed becomes NaN, which nothing is less than, and the page is empty.
  const older = proposals(world)
    .filter((each) => isListed(each) && (!before || each.createdAt < Date.parse(before)))
    .sort((a, b) => b.createdAt - a.createdAt);
  const shown = older.slice(0, PER_PAGE);
  // The last one shown marks where the next page starts. With 21 matches the twentieth's time is
  // returned; with 20 or fewer, null.
  const last = shown.at(-1);
  return {
    results: shown.map((proposal) => proposalView(world, reader, proposal)),
    next_before: last && older.length > PER_PAGE ? isoTime(last.createdAt) : null,
  };
}

function proposalView(world: World, reader: Account, proposal: Proposal) {
  const { group } = proposal;
  const proposer = accountById(world, proposal.proposerId);
  // Decides whether the reader sees the proposer's name and similar groups. The right to act on it
  // needs a pending state as well.
  const canReview = isMainAdminOf(reader, group);
  // A null createdGroupId matches no group, so a proposal that wasn't accepted can't be opened as
  // one.
  const created = directoryOf(world).groups.find(({ id }) => id === proposal.createdGroupId);
  // The stored region code is replaced by its code and name, and access by flags, so the reader
  // doesn't get the join details themselves.
  return {
    id: proposal.id,
    status: proposal.status,
    created_at: isoTime(proposal.createdAt),
    reviewed_at: proposal.reviewedAt === null ? null : isoTime(proposal.reviewedAt),
    group: { ...group, region: regions.find(({ code }) => code === group.region) ?? null },
    slots: proposal.slots.map(({ access, ...slot }) => ({
      ...slot,
      recurrence_text: ruleText(slot.recurrence),
      access: access ? accessFlags(access) : null,
    })),
    note_for_reviewer: proposal.note,
    decision_note: proposal.decisionNote,
    created_group_id: proposal.createdGroupId,
    can_open_group: created !== undefined && runsGroup(reader, created),
    is_mine: proposal.proposerId === reader.id,
    can_review: canReview && proposal.status === 'pending',
    proposer: canReview && proposer ? profileView(proposer).display_name : null,
    similar: canReview ? similarTo(world, proposal) : null,
  };
}

/** Listed groups whose name has a word in common with the proposed one. */
function similarTo(world: World, { group, createdGroupId }: Proposal) {
  // Words of up to three letters are dropped, as they would match too much: "Nad Jeziorem" is
  // searched by its second word. A name with short words alone finds nothing.
  const words = plainText(group.name)
    .split(/\s+/)
    .filter(({ length }) => length > 3);
  // The group made from this proposal is skipped, or an accepted one would resemble itself. A word
  // also counts inside a longer one.
  return directoryOf(world)
    .groups.filter(
      ({ id, name }) =>
        id !== createdGroupId && words.some((word) => plainText(name).includes(word)),
    )
    .map((other) => groupWithCity(world, other));
}
