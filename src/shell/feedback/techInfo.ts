/*
 * Gathers the versions that may go with a remark and puts them into words, so that the member can
 * read what will be sent.
 */
import { installation } from '@/device/installation';
import { getAppVersion } from '@/frame/config/version';
import { pl } from '@/text/pl';

/** What may go with a remark, if the member agrees. */
export interface TechInfo {
  appVersion: string | null;
  platform: string;
  osVersion: string | null;
}

export function getTechInfo(): TechInfo {
  return {
    appVersion: getAppVersion(),
    platform: 'android',
    osVersion: installation.osVersion(),
  };
}

export function describeTechInfo({ appVersion, platform, osVersion }: TechInfo): string {
  // A missing version is named as unknown in the text, while the request simply leaves it out.
  // Without an osVersion the Android text still appears, with this word in its place.
  const unknown = pl.feedback.techUnknown;
  const app = pl.feedback.techAppVersion(appVersion ?? unknown);
  if (platform === 'android') return `${app}, ${pl.feedback.techAndroid(osVersion ?? unknown)}`;
  if (platform === 'ios') return `${app}, ${pl.feedback.techIos(osVersion ?? unknown)}`;
  return `${app}, ${pl.feedback.techSystemUnknown}`;
}
