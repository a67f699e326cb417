/*
 * Turns the announcement calls into HTTP requests, each with the caller's access token and a
 * parser for the reply. Reads give the parsed data directly. Changes give a ReplyOutcome inside
 * the result, so that a refusal the author can act on arrives as an outcome and not as an error;
 * explained and remove bring special cases into that shape.
 */
import { createApi, noContent } from '@/api/api';
import type { ApiResult } from '@/api/call';
import type { Transport } from '@/api/client';
import { conflict, type ReplyOutcome } from '@/api/reply';
import type { CreateBody, PatchBody } from './editor/requestBodies';
import { parseFeed } from './records/announcement';
import { parseManaged, parseManagedPage, parseMine, parseOptions } from './records/managed';
import type { Scope } from './records/vocabulary';

export interface ManagedQuery {
  state: 'current' | 'ended';
  scope?: Scope;
  group?: number;
  /** Where the page begins; left out for the first one. */
  before?: string;
}

const ADMIN = '/api/admin/announcements';
/**
 * The placeholder is filled from the path object that at builds, so its name and the key there
 * must stay the same.
 */
const ONE = `${ADMIN}/{announcement_id}`;

export type AnnouncementsApi = ReturnType<typeof createAnnouncementsApi>;

export function createAnnouncementsApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  const at = (access: string, announcement_id: string) => ({ access, path: { announcement_id } });
  return {
    feed: (access: string) => api.get('/api/announcements/feed', parseFeed, { access }),

    options: (access: string) => api.get(`${ADMIN}/options`, parseOptions, { access }),

    // One address serves every page: the query's before moves it on, and leaving that out gives
    // the first page.
    managed: (access: string, query: ManagedQuery) =>
      api.get(ADMIN, parseManagedPage, { access, query: { ...query } }),

    mine: (access: string) => api.get(`${ADMIN}/mine`, parseMine, { access }),

    create: async (access: string, body: CreateBody) =>
      explained(await api.reply.post(ADMIN, parseManaged, { access, body })),

    update: async (access: string, id: string, body: PatchBody) =>
      explained(await api.reply.patch(ONE, parseManaged, { ...at(access, id), body })),

    remove: async (access: string, id: string): Promise<ApiResult<ReplyOutcome<undefined>>> => {
      const result = await api.delete(ONE, noContent, at(access, id));
      // It is gone already, as after an answer that was lost on its way.
      const isGone = result.kind === 'error' && result.code === 'not_found';
      // An announcement that isn't found counts as removed, so repeating a removal ends in
      // success. Other failures go back unchanged. A delete has no record to parse, so the done
      // outcome is put together here, in the form that the other changes have.
      if (result.kind !== 'ok' && !isGone) return result;
      return { kind: 'ok', data: { kind: 'done', value: undefined } };
    },

    withdraw: async (access: string, id: string, reason: string) =>
      explained(
        await api.reply.post(`${ONE}/withdraw`, parseManaged, {
          ...at(access, id),
          body: { reason },
        }),
      ),

    restore: async (access: string, id: string) =>
      explained(await api.reply.post(`${ONE}/restore`, parseManaged, at(access, id))),
  };
}

/** A target that is no longer the author's is a reason to tell, not the loss of all rights. */
function explained<Data>(result: ApiResult<ReplyOutcome<Data>>): ApiResult<ReplyOutcome<Data>> {
  // Both the status and the code must match. A 403 with any other code stays an error, and so
  // keeps whatever meaning callers give to a lost right.
  const isTarget =
    result.kind === 'error' && result.status === 403 && result.code === 'forbidden_target';
  return isTarget ? { kind: 'ok', data: conflict(result.code) } : result;
}
