/*
 * Gathers the app's names, slug and scheme, reading the Android package from `settings.json`.
 */
import settings from '../../settings.json';

export const product = {
  displayName: 'Tavelin',
  slug: 'tavelin',
  scheme: 'tavelin',
  android: { package: settings.androidPackage },
  discreet: { displayName: 'Vizuzare' },
} as const;
