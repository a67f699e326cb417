/*
 * Chooses, changes and encodes pictures for both phone and browser, on top of the file access that
 * each passes in. choose() gives an address, open() renders it into a Picture, and each resized()
 * renders a new one from the picture it is called on. Along the way two lists collect the rendered
 * images and the file addresses. clear() frees them all, so no picture may be used after it.
 */
import {
  ImageManipulator,
  type ImageManipulatorContext,
  type ImageRef,
  SaveFormat,
} from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';
import type { Gallery, Picture } from './gallery.contract';

/** In what the phone and the browser differ: the files of pictures. */
interface PictureFiles {
  isPresent: () => boolean;
  read: (address: string) => Promise<Uint8Array<ArrayBuffer>>;
  discard: (addresses: string[]) => void;
}

/** The library's types for browsers tell of a class where there is an object. */
const manipulator = () =>
  ImageManipulator as unknown as {
    manipulate(source: string | ImageRef): ImageManipulatorContext;
  };

export function galleryOver({ isPresent, read, discard }: PictureFiles): Gallery {
  let rendered: ImageRef[] = [];
  let addresses: string[] = [];

  async function render(source: string | ImageRef, change: Change = {}): Promise<Picture> {
    const context = manipulator().manipulate(source);
    try {
      // The order counts, because the area is measured in the source's pixels. From 4000 × 3000,
      // an area of 3000 × 3000 brought to 512 × 512 stays a square; resizing first would leave too
      // few pixels to cut from.
      if (change.area) context.crop(change.area);
      if (change.size) context.resize(change.size);
      // The await matters: without it, finally would release the context before rendering has
      // ended.
      return pictureOf(await context.renderAsync());
    } finally {
      context.release();
    }
  }

  function pictureOf(image: ImageRef): Picture {
    rendered.push(image);
    // In a browser every picture has an address, which keeps it in memory.
    if ('uri' in image) addresses.push(String(image.uri));
    return {
      width: image.width,
      height: image.height,
      resized: (size, area) => render(image, { size, area }),
      encoded: async (type, quality) => {
        const format = type === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG;
        const { uri } = await image.saveAsync({ format, compress: quality });
        addresses.push(uri);
        return read(uri);
      },
    };
  }

  return {
    isPresent,
    choose: async () => {
      const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
      // When the member backs out, assets is null and chosen stays undefined.
      const [chosen] = assets ?? [];
      if (!chosen) return null;
      addresses.push(chosen.uri);
      return { mimeType: chosen.mimeType ?? null, open: () => render(chosen.uri) };
    },
    clear: () => {
      for (const image of rendered) image.release();
      discard(addresses);
      rendered = [];
      addresses = [];
    },
  };
}

interface Change {
  area?: Parameters<Picture['resized']>[1];
  size?: Parameters<Picture['resized']>[0];
}
