import { execFile } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { build, type Plugin } from 'esbuild';

const ENGINE_FOLDERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin',
  darwin: 'osx-bin',
  win32: 'win64-bin',
};

/** The engine doesn't know the classes of characters that this library's pattern also names. */
const plainPunctuation: Plugin = {
  name: 'plain punctuation',
  setup({ onLoad }) {
    onLoad({ filter: /commonmark\/lib\/inlines\.js$/ }, async ({ path }) => {
      const source = await readFile(path, 'utf8');
      return { contents: source.replace('\\p{P}\\p{S}', '') };
    });
  },
};

/**
 * Runs a file of this folder in the phone's engine and answers the number that it prints. The file
 * finds the given text as DATA.
 */
export async function numberFromHermes(file: string, data = ''): Promise<number> {
  const engineFolder = ENGINE_FOLDERS[process.platform];
  if (!engineFolder) throw new Error(`The phone's engine does not run on ${process.platform}`);
  const project = join(import.meta.dirname, '../..');
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  try {
    const script = join(folder, 'bench.js');
    await build({
      entryPoints: [join(import.meta.dirname, file)],
      outfile: script,
      bundle: true,
      target: 'hermes0.12',
      // The engine reads these; esbuild believes that it doesn't.
      supported: {
        'const-and-let': true,
        'default-argument': true,
        destructuring: true,
        generator: true,
        'rest-argument': true,
      },
      define: { DATA: JSON.stringify(data) },
      plugins: [plainPunctuation],
      logLevel: 'error',
    });
    const engine = join(project, 'node_modules/hermes-engine-cli', engineFolder, 'hermes');
    const { stdout } = await promisify(execFile)(engine, ['-O', script]);
    return Number(stdout);
  } finally {
    await rm(folder, { recursive: true });
  }
}
