import { useState } from 'react';
import type { ConsentVersion } from '../api/authApi';

/** One version of a document; a changed document has to be ticked anew. */
export const consentKey = ({ kind, version }: ConsentVersion) => `${kind}:${version}`;

export interface ConsentTicks {
  has: (document: ConsentVersion) => boolean;
  set: (document: ConsentVersion, ticked: boolean) => void;
}

/** Held by whoever shows the consents panel, so that the ticks outlive it. */
export function useConsentTicks(): ConsentTicks {
  const [ticked, setTicked] = useState<readonly string[]>([]);
  return {
    has: (document) => ticked.includes(consentKey(document)),
    set: (document, isTicked) => {
      const key = consentKey(document);
      setTicked((keys) => [...keys.filter((other) => other !== key), ...(isTicked ? [key] : [])]);
    },
  };
}
