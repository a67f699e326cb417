import { readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';

async function bytecodeSize(buildFolder: string): Promise<number> {
  const folder = join(buildFolder, '_expo/static/js/android');
  const files = await readdir(folder);
  const sizes = await Promise.all(files.map(async (file) => (await stat(join(folder, file))).size));
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** How much larger the app's code is on a phone than that of an empty app. */
export async function benchSize(appFolder: string, emptyFolder: string): Promise<number> {
  return (await bytecodeSize(appFolder)) / (await bytecodeSize(emptyFolder));
}
