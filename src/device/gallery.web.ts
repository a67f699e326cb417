/*
 * Runs the shared gallery on browser addresses, read by fetch and freed by revoking them, and lets
 * the phone controls make choosing fail.
 */
import type { Gallery } from './gallery.contract';
import { galleryOver } from './galleryOver';
import { failWhen, isAbsent } from './phone/controls';

const files = galleryOver({
  isPresent: () => !isAbsent('Gallery'),
  read: async (address) => new Uint8Array(await (await fetch(address)).arrayBuffer()),
  discard: (addresses) => {
    for (const address of addresses) URL.revokeObjectURL(address);
  },
});

export const gallery: Gallery = {
  ...files,
  choose: async () => {
    failWhen('gallery');
    return files.choose();
  },
};
