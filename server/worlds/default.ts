/*
 * Gathers the starting data: the members with their accounts, the consent documents those accounts
 * have already answered, the cities, the fellowships, and a configuration with every module on.
 */
import { MODULE_KEYS } from '../../src/frame/config/moduleKeys';
import type { RemoteConfig } from '../frame/config';
import { DAY_MS } from '../rateLimits';
import { World } from '../world';
import { cities } from './cities';
import { consentDocuments } from './consentDocuments';
import { accountOf, startingMembers } from './members';

/** Every feature is on, and a handful of people are there already. */
export function defaultWorld(): World {
  // Members and accounts are both drawn from this one list, so they stay in step.
  const people = startingMembers();
  const documents = consentDocuments();
  // A document with a checkbox counts as accepted, one without as merely shown. Each account gets
  // an array of its own, though the entries in it are shared.
  const consents = documents.map(({ kind, version, checkbox_label }) => ({
    kind,
    version,
    action: checkbox_label ? ('accepted' as const) : ('shown' as const),
    at: Date.now() - 240 * DAY_MS,
  }));
  return new World({
    config: {
      modules: Object.fromEntries(MODULE_KEYS.map((module) => [module, true])),
      min_app_version: '1.0.0',
      latest_app_version: '1.0.0',
    } satisfies RemoteConfig,
    members: people.map(({ member }) => member),
    accounts: people.map((person) => accountOf(person, [...consents])),
    consentDocuments: documents,
    cities,
    fellowships: [
      { code: 'AH', name: 'Anonimowi Hazardziści' },
      { code: 'AA', name: 'Anonimowi Alkoholicy' },
      { code: 'DDA', name: 'Dorosłe Dzieci Alkoholików' },
    ],
  });
}
