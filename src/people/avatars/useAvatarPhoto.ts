import { useEffect, useSyncExternalStore } from 'react';
import { getAvatarService } from '@/services';

/** The photo as an address that an image can show; null while there is none. */
export function useAvatarPhoto(path: string): string | null {
  const service = getAvatarService();
  const photo = useSyncExternalStore(service.subscribe, () => service.peekPhoto(path));
  const round = useSyncExternalStore(service.subscribe, service.photoRound);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new round asks for the photo again.
  useEffect(() => {
    const letGo = service.holdPhoto(path);
    if (service.peekPhoto(path) === undefined) service.photo(path).catch(() => undefined);
    return letGo;
  }, [service, path, round]);
  return photo ?? null;
}
