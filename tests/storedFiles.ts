import type { Page } from '@playwright/test';

/** All that the browser keeps on disk for the app, as one text. */
export function storedFiles(app: Page): Promise<string> {
  return app.evaluate(async () => {
    const texts: string[] = [];
    /** A file that the app changes meanwhile can't be read to its end, and is read anew. */
    const read = async (file: FileSystemFileHandle): Promise<string> => {
      try {
        return await (await file.getFile()).text();
      } catch (failure) {
        if ((failure as DOMException).name !== 'NotReadableError') throw failure;
        return read(file);
      }
    };
    const readAll = async (folder: FileSystemDirectoryHandle) => {
      for await (const entry of folder.values()) {
        if (entry.kind === 'directory') await readAll(entry as FileSystemDirectoryHandle);
        else texts.push(await read(entry as FileSystemFileHandle));
      }
    };
    await readAll(await navigator.storage.getDirectory());
    return texts.join('\n');
  });
}
