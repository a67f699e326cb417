/** The phone's own division of texts into what people see as single characters. */
type Segmenter = Pick<Intl.Segmenter, 'segment'>;

const makeSegmenter = (): Segmenter | null =>
  typeof Intl.Segmenter === 'function'
    ? new Intl.Segmenter('pl', { granularity: 'grapheme' })
    : null;

const EXTENDING =
  '[\\u0300-\\u036F\\u1AB0-\\u1AFF\\u1DC0-\\u1DFF\\u20D0-\\u20FF\\uFE00-\\uFE0F\\uFE20-\\uFE2F\\u{1F3FB}-\\u{1F3FF}\\u{E0020}-\\u{E007F}]*';
const FLAG = '[\\u{1F1E6}-\\u{1F1FF}]{2}';

/** For phones that can't say it: a flag, or a character with its accents and what is joined to it. */
const FIRST_CHARACTER = new RegExp(`^(?:${FLAG}|.${EXTENDING}(?:\\u200D.${EXTENDING})*)`, 'su');

let phoneSegmenter: Segmenter | null | undefined;

/** What stands in the circle of a person without an avatar. */
export function initialOf(name: string, segmenter?: Segmenter | null): string {
  if (segmenter === undefined) {
    phoneSegmenter ??= makeSegmenter();
    return initialOf(name, phoneSegmenter);
  }
  const text = name.trim();
  if (text === '') return '?';
  const first = segmenter
    ? [...segmenter.segment(text)][0]?.segment
    : FIRST_CHARACTER.exec(text)?.[0];
  return (first ?? text).toLocaleUpperCase('pl');
}
