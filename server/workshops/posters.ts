/*
 * Sets and removes the poster of a workshop. An upload passes the checks of rights, version, size
 * and type before the picture is decoded, and a heavy one is made smaller on the way. The finished
 * file is stored with its type and its measures.
 */
import { Refusal } from '../http/Answer';
import { endpoints } from '../http/endpoints';
import {
  MAX_UPLOAD_BYTES,
  readPicture,
  smallerJpeg,
  type UploadedType,
  uploadedType,
} from '../people/uploadedPicture';
import { changed, type PosterFile, posterFile } from './records';
import { openWorkshop, requireVersion } from './workshopRights';

/** Phones take no larger ones. */
const MAX_POSTER_BYTES = 2 * 1024 * 1024;
/**
 * Passed on just for posters over the byte limit; a lighter one keeps its size, however wide.
 */
const MAX_SIDE = 1600;

export const workshopPosterEndpoints = endpoints({
  'PUT /api/admin/workshops/{id}/poster': async (call) => {
    const { body, world, query } = call;
    const workshop = openWorkshop(call, call.path.id);
    requireVersion(workshop, query.get('version'));
    if (body.length > MAX_UPLOAD_BYTES) throw new Refusal(413, 'too_large');
    const type = uploadedType(body);
    if (!type) throw new Refusal(415, 'unsupported');
    const poster = await posterOf(body, type);
    // Somebody may have changed the workshop while the picture was read.
    requireVersion(workshop, query.get('version'));
    // Nothing is awaited between the second check and this change, so no other call can come in
    // between.
    return changed(world, workshop, { poster });
  },

  'DELETE /api/admin/workshops/{id}/poster': (call) =>
    changed(call.world, openWorkshop(call, call.path.id), { poster: null }),
});

/**
 * A PNG of 3 MB comes out as a JPEG and is labelled so; one of exactly 2 MB keeps its bytes and
 * type. The measures are read from the final bytes, as making it smaller may change them.
 */
async function posterOf(sent: Buffer, sentType: UploadedType): Promise<PosterFile> {
  const isHeavy = sent.length > MAX_POSTER_BYTES;
  const bytes = isHeavy ? await smallerJpeg(sent, MAX_SIDE) : sent;
  const picture = await readPicture(bytes);
  const size = { width: picture.getWidth(), height: picture.getHeight() };
  return posterFile(bytes, { type: isHeavy ? 'image/jpeg' : sentType, ...size });
}
