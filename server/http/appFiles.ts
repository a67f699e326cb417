import { readFile } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import { Answer } from './Answer';

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
};

/** A file of the app's build. The app is a single page: a path without an extension is a screen. */
export async function appFile(folder: string, path: string): Promise<Answer> {
  const name = extname(path) ? path : '/index.html';
  const file = resolve(join(folder, decodeURIComponent(name)));
  if (!file.startsWith(resolve(folder) + sep)) return notFound('No such file');
  try {
    return new Answer(200, await readFile(file), {
      'Content-Type': CONTENT_TYPES[extname(file)] ?? 'application/octet-stream',
      // Asked for again each time, and answered in short while it is the same.
      'Cache-Control': 'no-cache',
    });
  } catch {
    return notFound(extname(path) ? 'No such file' : 'The app is not built yet');
  }
}

const notFound = (reason: string) => new Answer(404, reason, { 'Content-Type': 'text/plain' });
