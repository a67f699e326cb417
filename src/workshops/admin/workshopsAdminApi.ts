/*
 * Builds the calls to the admin endpoints for workshops on top of one shared api object. Reads go
 * through api.get; changes go through api.reply and then wsReply, which turns one kind of refusal
 * into a conflict. A change that succeeds is parsed as a full editor record, so the caller gets
 * the new version along with it. No access value is kept here: it is passed in with every call.
 */
import { createApi } from '@/api/api';
import type { ApiResult } from '@/api/call';
import type { Transport } from '@/api/client';
import { conflict, type ReplyOutcome } from '@/api/reply';
import type { CreateBody, PatchBody } from './editor/workshopForm';
import {
  type AdminWorkshop,
  parseEditor,
  parseManagedList,
  parseOptions,
  parsePreview,
} from './records/adminWorkshop';

export type ManagedState = 'current' | 'drafts' | 'archived';

/** A picture as it is sent. */
export interface PosterUpload {
  bytes: Uint8Array<ArrayBuffer>;
  mimeType: string;
}

const WORKSHOPS = '/api/admin/workshops';
/**
 * The braces around workshop_id are literal text, not interpolation; the calls supply the number
 * under path.
 */
const WORKSHOP = `${WORKSHOPS}/{workshop_id}`;
/** A poster may weigh some megabytes, and phone networks are slow upwards. */
const UPLOAD_TIMEOUT_MS = 60_000;

export type WorkshopsAdminApi = ReturnType<typeof createWorkshopsAdminApi>;

export function createWorkshopsAdminApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    options: (access: string) => api.get(`${WORKSHOPS}/options`, parseOptions, { access }),

    managed: (access: string, state: ManagedState) =>
      api.get(WORKSHOPS, parseManagedList, { access, query: { state } }),

    editor: (access: string, workshop_id: number) =>
      api.get(WORKSHOP, parseEditor, { access, path: { workshop_id } }),

    preview: (access: string, workshop_id: number) =>
      api.get(`${WORKSHOP}/preview`, parsePreview, { access, path: { workshop_id } }),

    create: (access: string, body: CreateBody) =>
      wsReply(api.reply.post(WORKSHOPS, parseEditor, { access, body })),

    update: (access: string, workshop_id: number, body: PatchBody) =>
      wsReply(api.reply.patch(WORKSHOP, parseEditor, { access, path: { workshop_id }, body })),

    // The version goes in the body here, whereas unpublish and deletePoster send none.
    publish: (access: string, workshop_id: number, version: string) =>
      wsReply(
        api.reply.post(`${WORKSHOP}/publish`, parseEditor, {
          access,
          path: { workshop_id },
          body: { version },
        }),
      ),

    unpublish: (access: string, workshop_id: number) =>
      wsReply(
        api.reply.post(`${WORKSHOP}/unpublish`, parseEditor, { access, path: { workshop_id } }),
      ),

    deletePoster: (access: string, workshop_id: number) =>
      wsReply(
        api.reply.delete(`${WORKSHOP}/poster`, parseEditor, { access, path: { workshop_id } }),
      ),

    // The body is the picture itself, so the version has to travel in the query and the type in a
    // header.
    uploadPoster: (
      access: string,
      workshop_id: number,
      version: string,
      { bytes, mimeType }: PosterUpload,
    ) =>
      wsReply(
        api.reply.put(`${WORKSHOP}/poster`, parseEditor, {
          access,
          path: { workshop_id },
          query: { version },
          bytes,
          headers: { 'Content-Type': mimeType },
          timeoutMs: UPLOAD_TIMEOUT_MS,
        }),
      ),
  };
}

/** Someone else's community is a fault of the form; the admin has lost no right. */
async function wsReply(
  call: Promise<ApiResult<ReplyOutcome<AdminWorkshop>>>,
): Promise<ApiResult<ReplyOutcome<AdminWorkshop>>> {
  const result = await call;
  // Status and code must both match; a 403 with another code stays an error.
  const isForeignTarget =
    result.kind === 'error' && result.status === 403 && result.code === 'forbidden_target';
  // The refusal comes out with kind 'ok' and a conflict inside, so callers must look into data
  // before taking 'ok' for a saved change.
  return isForeignTarget ? { kind: 'ok', data: conflict('forbidden_target') } : result;
}
