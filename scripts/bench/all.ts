/*
 * Runs the benchmarks one after another and prints each result, most of them beside the limit it
 * is held to. The measurements in the phone's engine need no build and come first. Then the app
 * and the empty app are exported once each, and the size, search and start measurements share
 * those two folders. A missed limit is only printed, while a benchmark that throws ends the run.
 */
import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { environment } from '../steps.mjs';
import { benchStart } from './appStart';
import { reportSize } from './bundleSize';
import { benchMarkdown } from './markdown';
import { benchMeetings } from './meetings';
import { benchMeetingsSearch } from './meetingsSearch';
import { benchPbkdf2 } from './pbkdf2';
import { benchReadings } from './readings';
import { benchSha256 } from './sha256';

const project = join(import.meta.dirname, '../..');

/** Both platforms' builds of the project in this folder. */
function build(projectFolder: string, name: string): string {
  const output = join(project, 'build', name);
  const platforms = ['--platform', 'web', '--platform', 'android'];
  // The bundler's own output is dropped, so that only results reach stdout; its errors still show.
  // A failed export throws here, before a half-written folder is measured.
  execFileSync('npx', ['expo', 'export', ...platforms, '--output-dir', output], {
    cwd: projectFolder,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: environment,
  });
  return output;
}

function print(what: string, ratio: number, atMost: number) {
  // Judged before rounding: against 1.2, a ratio of 1.204 prints as 1.20 and is still missed.
  const verdict = ratio <= atMost ? 'met' : 'MISSED';
  process.stdout.write(`${what}: ${ratio.toFixed(2)} (at most ${atMost}: ${verdict})\n`);
}

async function main() {
  print('SHA-256 in the phone’s engine, against the bare loop', await benchSha256(), 1.2);
  print('Deriving a lock code there, against the bare loop', await benchPbkdf2(), 1.2);
  print('Parsing a long article there, against commonmark.js', await benchMarkdown(), 1.2);
  print('Loading a year of readings there, against JSON.parse', await benchReadings(), 1.5);
  print('Showing 5,000 stored meetings there, against JSON.parse', await benchMeetings(), 2);
  const app = build(project, 'app');
  const empty = build(join(import.meta.dirname, 'emptyApp'), 'emptyApp');
  process.stdout.write(`Android bundle: ${await reportSize(app, empty)}\n`);
  print('Milliseconds until 5,000 meetings follow a letter', await benchMeetingsSearch(app), 100);
  print('Start until Today shows, against an empty app', await benchStart(app, empty), 1.5);
}

main();
