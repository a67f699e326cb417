const FOLDER = 'expo-sqlite';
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

async function areAllFree(): Promise<boolean> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle(FOLDER, { create: true });
  const checks: Promise<boolean>[] = [];
  for await (const entry of folder.values()) {
    if (entry.kind === 'file') checks.push(isFree(entry as FileSystemFileHandle));
  }
  return (await Promise.all(checks)).every(Boolean);
}

/**
 * After a reload, the page before may hold SQLite's files a moment longer. Started meanwhile,
 * SQLite fails for as long as the page lives.
 */
export async function untilSqliteFilesAreFree(): Promise<void> {
  const end = performance.now() + MAX_WAIT_MS;
  while (!(await areAllFree()) && performance.now() < end) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
}
