import { installation } from '@/device/installation';

/** The API's base address; without one the server features are off and the rest works. */
export function getApiUrl(): string | null {
  const address = installation.serverAddress()?.trim().replace(/\/+$/, '');
  return address || null;
}
