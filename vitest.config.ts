import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: {
    alias: { '@': `${import.meta.dirname}/src` },
    // Logic tests run on the browser's side of the device folder.
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.json'],
  },
  test: {
    include: ['{src,server,scripts}/**/*.test.ts'],
    // Others may need the machine at the same time.
    testTimeout: 30_000,
  },
});
