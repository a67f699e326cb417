import { useCallback, useEffect, useState } from 'react';
import { createControlClient } from '../controlClient';

export const control = createControlClient(location.origin);

/** Something that the server knows, read anew after each change. */
export function useServer<Data>(read: () => Promise<Data>) {
  const [data, setData] = useState<Data | null>(null);
  const reload = useCallback(async () => setData(await read()), [read]);
  useEffect(() => {
    reload();
    // Things change while one uses the app beside this page.
    window.addEventListener('focus', reload);
    return () => window.removeEventListener('focus', reload);
  }, [reload]);
  const reloadAfter = async (change: Promise<unknown>) => {
    await change;
    await reload();
  };
  return { data, reloadAfter };
}
