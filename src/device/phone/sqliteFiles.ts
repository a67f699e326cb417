const FOLDER = 'expo-sqlite';
/** As many as SQLite would make: for both databases, their journals and two to spare. */
const FILES = 6;
const MAX_WAIT_MS = 10_000;
const PAUSE_MS = 50;

/** Only a file that nobody has open for themselves can be opened for writing. */
async function isFree(file: FileSystemFileHandle): Promise<boolean> {
  try {
    const writer = await file.createWritable();
    await writer.abort();
    return true;
  } catch {
    return false;
  }
}

async function openFolder(): Promise<FileSystemDirectoryHandle> {
  const root = await navigator.storage.getDirectory();
  return root.getDirectoryHandle(FOLDER, { create: true });
}

async function filesIn(folder: FileSystemDirectoryHandle): Promise<FileSystemFileHandle[]> {
  const files: FileSystemFileHandle[] = [];
  for await (const entry of folder.values()) {
    if (entry.kind === 'file') files.push(entry as FileSystemFileHandle);
  }
  return files;
}

async function areAllFree(folder: FileSystemDirectoryHandle): Promise<boolean> {
  const checks = (await filesIn(folder)).map(isFree);
  return (await Promise.all(checks)).every(Boolean);
}

/**
 * SQLite makes its files one by one, and only where it finds none: a reload in between would leave it
 * too few for good.
 */
async function addMissingFiles(folder: FileSystemDirectoryHandle): Promise<void> {
  const { length } = await filesIn(folder);
  for (let count = length; count < FILES; count += 1) {
    await folder.getFileHandle(crypto.randomUUID(), { create: true });
  }
}

/**
 * After a reload, the page before may hold SQLite's files a moment longer. Started meanwhile,
 * SQLite fails for as long as the page lives.
 */
export async function prepareSqliteFiles(): Promise<void> {
  const folder = await openFolder();
  const end = performance.now() + MAX_WAIT_MS;
  while (!(await areAllFree(folder)) && performance.now() < end) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
  await addMissingFiles(folder);
}
