/** Shorter paragraphs are spoken in one piece; longer ones sentence by sentence. */
const SENTENCE_SPLIT_FROM = 200;
/** Speech engines refuse texts that are much longer. */
const MAX_CHUNK = 400;

const ABBREVIATIONS = ['np.', 'm.in.', 'tzw.', 'itd.', 'itp.', 'godz.', 'ul.', 'św.', 'r.', 's.'];

/** All white space between words as one blank, and none around them. */
export function clean(text: string): string {
  return text.replace(/\s+/g, ' ').trim();
}

/** Cuts a plain text into pieces that a speech engine takes one at a time. */
export function toChunks(text: string): string[] {
  return text
    .split(/\n+/)
    .map(clean)
    .flatMap((piece) => (piece.length > SENTENCE_SPLIT_FROM ? splitSentences(piece) : [piece]))
    .flatMap(splitLong)
    .filter((chunk) => chunk !== '');
}

function splitSentences(text: string): string[] {
  const sentences: string[] = [];
  let start = 0;
  for (const { 0: end, 1: mark = '', index } of text.matchAll(
    /([.!?…]+["”»')\]]*)\s+(?=[\p{Lu}"„“«(])/gu,
  )) {
    const sentence = text.slice(start, index + mark.length);
    if (mark === '.' && endsInAbbreviation(sentence)) continue;
    sentences.push(sentence.trim());
    start = index + end.length;
  }
  return [...sentences, text.slice(start).trim()];
}

/** Also a number: in "18. Potem" it rather names a day or an hour. */
function endsInAbbreviation(sentence: string): boolean {
  const lastWord = sentence.slice(sentence.lastIndexOf(' ') + 1).toLowerCase();
  return ABBREVIATIONS.includes(lastWord) || /^\d+\.$/.test(lastWord);
}

function splitLong(text: string): string[] {
  const chunks: string[] = [];
  let rest = text;
  while (rest.length > MAX_CHUNK) {
    const blank = rest.lastIndexOf(' ', MAX_CHUNK);
    const cut = blank > 0 ? blank : MAX_CHUNK;
    chunks.push(rest.slice(0, cut).trim());
    rest = rest.slice(cut).trim();
  }
  return [...chunks, rest];
}

const FNV_OFFSET = 2_166_136_261;
const FNV_PRIME = 16_777_619;

/** Changes whenever a chunk does: their number, and the FNV-1a hash of their text. */
export function textDigest(chunks: string[]): string {
  const text = chunks.join('\n');
  let hash = FNV_OFFSET;
  for (let at = 0; at < text.length; at++) {
    hash = Math.imul(hash ^ text.charCodeAt(at), FNV_PRIME);
  }
  return `${chunks.length}:${(hash >>> 0).toString(16)}`;
}
