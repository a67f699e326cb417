import settings from '../../settings.json';

/** An outside guide to keeping apps awake on phones of various makers. */
export const batteryGuide = {
  host: settings.batteryGuideHost,
  url: `https://${settings.batteryGuideHost}/`,
} as const;
