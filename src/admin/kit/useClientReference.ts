import { useRef } from 'react';
import { randomUUID } from '@/frame/encoding/randomTexts';

/** The same content keeps its reference, by which the server knows a creation again. */
export function useClientReference(): (content: unknown) => string {
  const last = useRef({ content: '', reference: '' });
  return (given) => {
    const content = JSON.stringify(given);
    if (last.current.content !== content) last.current = { content, reference: randomUUID() };
    return last.current.reference;
  };
}
