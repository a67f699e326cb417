import { readFileSync } from 'node:fs';
import { join } from 'node:path';

interface Piece {
  /** As MMDD, where the piece belongs to one day of the year. */
  day?: string;
  title: string;
  subtitle: string;
  text: string;
}

const read = (name: string) => readFileSync(join(__dirname, 'texts', name), 'utf8');

/** A file of texts, each under its title, as "# Title" or "# 1224 Title", and its subtitle. */
export function readPieces(name: string): Piece[] {
  const pieces = read(name).matchAll(/^# (?:(\d{4}) )?(.+)\n+(.+)\n+([^#]+)/gm);
  return [...pieces].map(([, day, title = '', subtitle = '', text = '']) => ({
    day,
    title,
    subtitle,
    text: text.trim(),
  }));
}

/** A file with one sentence on each line, behind "- ". */
export function readSentences(name: string): string[] {
  return [...read(name).matchAll(/^- (.+)$/gm)].map(([, sentence = '']) => sentence);
}
