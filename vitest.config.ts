import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';

const testFiles = ['src', 'server', 'scripts'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith('.test.ts'))
    .map((name) => `${folder}/${name}`),
);

/** They put other modules in place of the app's, which no other file may see. */
const replacing = testFiles.filter((file) => readFileSync(file, 'utf8').includes('vi.mock('));

export default defineConfig({
  resolve: {
    alias: { '@': `${import.meta.dirname}/src` },
    // Logic tests run on the browser's side of the device folder.
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.json'],
  },
  test: {
    // Other programs' work on this machine must not fail a test.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'logic',
          include: testFiles,
          exclude: replacing,
          // Most of the time went into loading the same modules for each file anew.
          isolate: false,
          setupFiles: 'scripts/leaveNothingBehind.ts',
        },
      },
      { extends: true, test: { name: 'logic with replaced modules', include: replacing } },
    ],
  },
});
