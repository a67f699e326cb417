import { requireOptionalNativeModule } from 'expo';
import { Directory, File, Paths } from 'expo-file-system';
import type { Gallery } from './gallery.contract';
import { galleryOver } from './galleryOver';

const NATIVE_MODULES = ['ExponentImagePicker', 'ExpoImageManipulator', 'FileSystem'];
/** Where the picker and the manipulator leave their files. */
const CACHE_FOLDERS = ['ImagePicker', 'ImageManipulator'];

const isPresent = () => NATIVE_MODULES.every((name) => requireOptionalNativeModule(name));

export const gallery: Gallery = galleryOver({
  isPresent,
  read: (address) => new File(address).bytes(),
  discard: () => {
    if (!isPresent()) return;
    for (const name of CACHE_FOLDERS) {
      try {
        const folder = new Directory(Paths.cache, name);
        if (folder.exists) folder.delete();
      } catch {
        // What stays goes before the next picture is chosen.
      }
    }
  },
});
