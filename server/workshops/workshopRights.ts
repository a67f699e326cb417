/*
 * Decides which workshops a caller may see and change. The checks build on each other: a main
 * administrator is required first, then the list is narrowed to that person's fellowships, then to
 * one id, then to one that is not historical. A failed step throws a Refusal, so a caller that
 * gets a record back has passed all the steps before it. The records are the stored ones and not
 * copies.
 */
import type { Account } from '../account/records';
import { activeRoles, isMainAdminOf, signedInWithProfile } from '../admin/rights';
import { Refusal } from '../http/Answer';
import type { Call } from '../http/endpoints';
import { fellowships } from '../worlds/fellowships';
import { adminView, type WorkshopRecord } from './records';
import { workshops } from './workshops';

export function mainAdmin(call: Call): Account {
  const admin = signedInWithProfile(call);
  if (!activeRoles(admin).some(({ role }) => role === 'main_admin')) {
    throw new Refusal(403, 'forbidden');
  }
  return admin;
}

/** Workshops are for a whole fellowship, so an admin of one region looks after none. */
export const communitiesOf = (admin: Account) =>
  fellowships.filter(({ code }) => isMainAdminOf(admin, { fellowship: code, region: null }));

export function ownWorkshops(call: Call): WorkshopRecord[] {
  // An administrator of a single region passes mainAdmin but gets no codes here, and so an empty
  // list.
  const codes = communitiesOf(mainAdmin(call)).map(({ code }) => code);
  return workshops(call.world).filter(({ community }) => codes.includes(community.code));
}

export function ownWorkshop(call: Call, workshopId: string): WorkshopRecord {
  const workshop = ownWorkshops(call).find(({ id }) => String(id) === workshopId);
  // A workshop of another fellowship gets the same 404 as one that does not exist.
  if (!workshop) throw new Refusal(404, 'not_found');
  return workshop;
}

/** One that may be changed here. */
export function openWorkshop(call: Call, workshopId: string): WorkshopRecord {
  const workshop = ownWorkshop(call, workshopId);
  if (workshop.historical) throw new Refusal(409, 'historical');
  return workshop;
}

export function requireVersion(workshop: WorkshopRecord, version: string | null) {
  // A null version never matches. The refusal carries the current state, so the sender can see
  // what it missed.
  if (version !== String(workshop.version)) {
    throw new Refusal(409, 'version_conflict', { state: adminView(workshop) });
  }
}
