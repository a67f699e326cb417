/*
 * Serves the page around the app: a fixed HTML shell, and the script and stylesheet that it links
 * to. Both come from one esbuild run, whose results stay in memory.
 */
import { build } from 'esbuild';
import { Answer, page } from '../http/Answer';
import { endpoints } from '../http/endpoints';

const HTML = `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Tavelin on a phone</title>
  <link rel="icon" href="data:,">
  <link rel="stylesheet" href="/phone/PhonePage.css">
  <div id="page"></div>
  <script type="module" src="/phone/PhonePage.js"></script>
</html>`;

/** The phone around the app. Its files are bundled at the first visit and kept. */
export const phoneEndpoints = endpoints({
  'GET /phone': () => page(HTML),
  'GET /phone/PhonePage.js': async () =>
    new Answer(200, (await bundled()).script, { 'Content-Type': 'text/javascript; charset=utf-8' }),
  'GET /phone/PhonePage.css': async () =>
    new Answer(200, (await bundled()).style, { 'Content-Type': 'text/css; charset=utf-8' }),
});

let bundle: ReturnType<typeof bundlePage> | undefined;

function bundled() {
  // The promise is stored, not its result, so requests for script and style that come together
  // share one build. An edit to the page shows after the server restarts.
  bundle ??= bundlePage();
  return bundle;
}

async function bundlePage() {
  // Nothing is written to disk. With two entry points esbuild still wants an `outdir`, which here
  // only names the results.
  const { outputFiles } = await build({
    entryPoints: ['PhonePage.tsx', 'PhonePage.css'].map((name) => `${__dirname}/${name}`),
    outdir: 'phone',
    bundle: true,
    write: false,
    minify: true,
    format: 'esm',
    jsx: 'automatic',
    define: { 'process.env.NODE_ENV': '"production"' },
  });
  const text = (ending: string) =>
    outputFiles.find(({ path }) => path.endsWith(ending))?.text ?? '';
  return { script: text('.js'), style: text('.css') };
}
