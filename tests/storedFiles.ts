import type { Page } from '@playwright/test';

/** All that the browser keeps on disk for the app, as one text. */
export function storedFiles(app: Page): Promise<string> {
  return app.evaluate(async () => {
    const texts: string[] = [];
    const readAll = async (folder: FileSystemDirectoryHandle) => {
      for await (const entry of folder.values()) {
        if (entry.kind === 'directory') await readAll(entry as FileSystemDirectoryHandle);
        else texts.push(await (await (entry as FileSystemFileHandle).getFile()).text());
      }
    };
    await readAll(await navigator.storage.getDirectory());
    return texts.join('\n');
  });
}
