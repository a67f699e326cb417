/*
 * Checks what the server says of proposals: one alone, a page of them, and the result of accepting
 * one. A single proposal and an entry of a page share one schema, so a page carries its proposals
 * in full, and one misfit fails the page. The types are inferred from the schemas and change with
 * them.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { MEETING_FORMS } from '@/meetings/records';
import { accessFlags, codeName, day, integer, moveTarget, recurrence, timestamp } from './values';

/**
 * The gaps differ: access must be present but may be null, availability may be absent but not
 * null, and ends_on may be either. The form is held to a fixed list, while availability and
 * meeting_type pass as any string.
 */
const proposalSlot = () =>
  v.object({
    form: v.picklist(MEETING_FORMS),
    recurrence: recurrence(),
    recurrence_text: v.string(),
    start_time: v.string(),
    duration_minutes: v.nullish(integer()),
    ends_on: v.nullish(day()),
    availability: v.optional(v.string()),
    meeting_type: v.optional(v.string()),
    language: v.optional(v.string()),
    platform: v.optional(v.string()),
    description: v.optional(v.string()),
    location: v.nullish(v.record(v.string(), v.string())),
    access: v.nullable(accessFlags()),
  });
export type ProposalSlot = v.InferOutput<ReturnType<typeof proposalSlot>>;

/**
 * The status and created_group_id are checked apart, so "accepted" with a null id passes; code
 * that needs the group must look at both.
 */
const proposal = () =>
  v.object({
    id: v.string(),
    status: v.picklist(['pending', 'accepted', 'rejected', 'withdrawn', 'expired']),
    created_at: timestamp(),
    reviewed_at: v.nullable(timestamp()),
    group: v.object({
      name: v.string(),
      fellowship: v.string(),
      region: v.nullable(codeName()),
      email: v.string(),
      description: v.string(),
      founded_on: v.nullable(day()),
    }),
    slots: v.array(proposalSlot()),
    note_for_reviewer: v.string(),
    decision_note: v.string(),
    created_group_id: v.nullable(integer()),
    can_open_group: v.boolean(),
    is_mine: v.boolean(),
    can_review: v.boolean(),
    proposer: v.nullable(v.string()),
    /** Groups that it may be about; null for those who don't decide. */
    similar: v.nullable(v.array(moveTarget())),
  });
/** A member wants a group listed. */
export type MeetingProposal = v.InferOutput<ReturnType<typeof proposal>>;
export const parseProposal = parserOf<MeetingProposal>(proposal);

/**
 * Here next_before must be null or a string that parses as a time.
 */
const proposalsPage = () =>
  v.object({ results: v.array(proposal()), next_before: v.nullable(timestamp()) });
export type ProposalsPage = v.InferOutput<ReturnType<typeof proposalsPage>>;
export const parseProposalList = parserOf<ProposalsPage>(proposalsPage);

/**
 * The reason must be present for "granted" as well as for "not_granted".
 */
const acceptResult = () =>
  v.object({
    group_id: integer(),
    slot_ids: v.array(integer()),
    /** Whether the proposer now runs the new group. */
    proposer_role: v.picklist(['granted', 'not_granted']),
    proposer_role_reason: v.string(),
  });
export type AcceptResult = v.InferOutput<ReturnType<typeof acceptResult>>;
export const parseAcceptResult = parserOf<AcceptResult>(acceptResult);
