import { readdir, readFile, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

async function bytecodeSize(buildFolder: string): Promise<number> {
  const folder = join(buildFolder, '_expo/static/js/android');
  const files = await readdir(folder);
  const sizes = await Promise.all(files.map(async (file) => (await stat(join(folder, file))).size));
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** Kept beside the code, so that each change of it shows what it adds. */
const RECORD = join(import.meta.dirname, 'bundleSize.json');

const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;

/** What the app's code weighs on a phone, and how much of that came since the last time. */
export async function reportSize(appFolder: string, emptyFolder: string): Promise<string> {
  const size = await bytecodeSize(appFolder);
  const empty = await bytecodeSize(emptyFolder);
  const { bytes: before } = JSON.parse(await readFile(RECORD, 'utf8'));
  await writeFile(RECORD, `{ "bytes": ${size} }\n`);
  return `${megabytes(size)}, of which ${megabytes(size - before)} are new; an empty app has ${megabytes(empty)}`;
}
