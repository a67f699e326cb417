import { readFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Piece {
  /** As MMDD, where the piece belongs to one day of the year. */
  day?: string;
  title: string;
  subtitle: string;
  text: string;
}

const read = (name: string) => readFileSync(join(__dirname, 'texts', name), 'utf8');

/** A file of texts, each under a line "# Title" or "# 1224 Title" and one with its subtitle. */
export function readPieces(name: string): Piece[] {
  const pieces = read(name).matchAll(
    /^# (?:(?<day>\d{4}) )?(?<title>.+)\n+(?<subtitle>.+)\n\n(?<text>[^#]+)/gm,
  );
  return [...pieces].map(({ groups = {} }) => ({
    day: groups.day,
    title: groups.title ?? '',
    subtitle: groups.subtitle ?? '',
    text: groups.text?.trim() ?? '',
  }));
}

/** A file with one sentence on each line, behind "- ". */
export function readSentences(name: string): string[] {
  return [...read(name).matchAll(/^- (.+)$/gm)].map(([, sentence = '']) => sentence);
}
