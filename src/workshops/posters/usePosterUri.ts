import { useEffect, useState } from 'react';
import { getWorkshopsService } from '@/services';
import type { WorkshopPoster } from '../publicSet/workshop';

/** The poster as an address that an image can show; null until it has come. */
export function usePosterUri(poster: WorkshopPoster | null): string | null {
  const sha256 = poster?.sha256;
  const [held, setHeld] = useState<{ sha256: string; uri: string } | null>(null);
  useEffect(() => {
    if (!sha256) return;
    let isCurrent = true;
    const { posters } = getWorkshopsService();
    const read = async () => {
      const data = await posters.getPoster(sha256);
      if (isCurrent && data) setHeld({ sha256, uri: `data:${typeOf(data)};base64,${data}` });
    };
    read();
    const unsubscribe = posters.subscribe((stored) => {
      if (stored === sha256) read();
    });
    return () => {
      isCurrent = false;
      unsubscribe();
    };
  }, [sha256]);
  return held && held.sha256 === sha256 ? held.uri : null;
}

/** A PNG always begins the same way. */
const typeOf = (base64: string) => (base64.startsWith('iVBOR') ? 'image/png' : 'image/jpeg');
