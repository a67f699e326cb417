/** Servers drop the space that a phone's keyboard leaves behind a word. */
export const isSameContent = (one: unknown, other: unknown) => trimmed(one) === trimmed(other);

const trimmed = (content: unknown) =>
  JSON.stringify(content, (_, part) => (typeof part === 'string' ? part.trim() : part));
