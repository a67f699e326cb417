/*
 * Lets admins list, preview, create, change and publish the workshops of their own communities.
 * Each endpoint first settles what the caller may reach, through the helpers of `workshopRights`,
 * and works on the record it gets from there. Creating adds to the world's list of workshops, and
 * later edits go through `changed`. Whether a workshop can be published is decided by
 * `publicFace`, which also feeds the preview.
 */
import * as v from 'valibot';
import { dayKey } from '../../src/frame/time/zonedTime';
import type { Account } from '../account/records';
import { Answer, Refusal } from '../http/Answer';
import { endpoints } from '../http/endpoints';
import { readForm } from '../http/readForm';
import type { World } from '../world';
import { publicFace } from './publicFace';
import { adminView, changed, managedView, type WorkshopRecord } from './records';
import { changeForm, checkWhole, creationForm, limits, timezones } from './workshopForm';
import {
  communitiesOf,
  mainAdmin,
  openWorkshop,
  ownWorkshop,
  ownWorkshops,
  requireVersion,
} from './workshopRights';
import { workshops } from './workshops';

export const workshopAdminEndpoints = endpoints({
  // Before the endpoint of single workshops, which would take "options" for an id.
  'GET /api/admin/workshops/options': (call) => ({
    communities: communitiesOf(mainAdmin(call)),
    timezones,
    default_timezone: timezones[0],
    limits,
  }),

  'GET /api/admin/workshops': (call) => {
    // Has to be the name of a tab as `tabOf` gives it. Without it or with another word the list is
    // empty, not an error.
    const wanted = call.query.get('state');
    return {
      results: ownWorkshops(call)
        .filter((workshop) => tabOf(call.world, workshop) === wanted)
        .map(managedView),
    };
  },

  'GET /api/admin/workshops/{id}': (call) => adminView(ownWorkshop(call, call.path.id)),

  'GET /api/admin/workshops/{id}/preview': (call) => {
    const record = ownWorkshop(call, call.path.id);
    // Judges the record whether it is published or not, so a draft shows beforehand if it would be
    // kept back and why.
    const { workshop, reasons } = publicFace(call.world, record);
    const { published, status, version } = adminView(record);
    return { workshop, would_be_public: workshop !== null, published, reasons, status, version };
  },

  'POST /api/admin/workshops': (call) => {
    const { world } = call;
    const admin = mainAdmin(call);
    const form = readForm(call, creationForm);
    // A creation sent twice with the same `client_ref` gets the workshop made the first time, with
    // status 200 instead of 201, and no second one is added. What the repeated form says otherwise
    // is ignored.
    const known = ownWorkshops(call).find(({ client_ref }) => client_ref === form.client_ref);
    if (known) return adminView(known);
    checkWhole(form);
    // The workshops of all communities, since the new id is one above the highest of them: after
    // 11 comes 12.
    const all = workshops(world);
    // The form is spread first, so the fields below win over it. That matters for `community`,
    // where the form has a code and the record needs the community itself.
    const record: WorkshopRecord = {
      ...form,
      id: Math.max(...all.map(({ id }) => id)) + 1,
      community: communityFor(admin, form.community),
      published: false,
      cancelled: false,
      historical: false,
      poster: null,
      version: 1,
      createdAt: world.now(),
      updatedAt: world.now(),
    };
    all.push(record);
    return new Answer(201, adminView(record));
  },

  'PATCH /api/admin/workshops/{id}': (call) => {
    const record = openWorkshop(call, call.path.id);
    // `version` is taken out because it is compared, not stored, and `community` because its code
    // has to be looked up first.
    const { version, community, ...changes } = readForm(call, changeForm);
    requireVersion(record, version);
    // The changes are laid over the record, so new values are checked together with the fields
    // that stay.
    checkWhole({ ...record, ...changes });
    return changed(call.world, record, {
      ...changes,
      ...(community !== undefined && { community: communityFor(mainAdmin(call), community) }),
    });
  },

  'POST /api/admin/workshops/{id}/publish': (call) => {
    const record = openWorkshop(call, call.path.id);
    requireVersion(record, readForm(call, v.object({ version: v.string() })).version);
    // A workshop that loses just its description to `publicFace` can still be published; one with,
    // say, nine digits in its title can't.
    if (!publicFace(call.world, record).workshop) throw new Refusal(409, 'not_publishable');
    return changed(call.world, record, { published: true });
  },

  'POST /api/admin/workshops/{id}/unpublish': (call) =>
    changed(call.world, openWorkshop(call, call.path.id), { published: false }),
});

function communityFor(admin: Account, code: string) {
  // Searches the admin's own communities alone, so a foreign code and one that doesn't exist are
  // refused alike.
  const community = communitiesOf(admin).find((own) => own.code === code);
  if (!community) throw new Refusal(403, 'forbidden_target');
  return community;
}

function tabOf(world: World, { published, ends_on, timezone }: WorkshopRecord) {
  if (!published) return 'drafts';
  // The day is taken in the workshop's own timezone. A workshop that ends today is still current
  // and moves to the archive tomorrow. Days are compared as text, so both sides need the same
  // year-first form.
  return ends_on < dayKey(world.now(), timezone) ? 'archived' : 'current';
}
