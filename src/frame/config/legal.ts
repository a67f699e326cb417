import settings from '../../../settings.json';

/** Who runs the app, and the pages that bind them. */
export const legal = {
  creatorName: 'Orvane',
  contactEmail: settings.contactEmail,
  privacyUrl: `${settings.website}/polityka-prywatnosci/`,
  termsUrl: `${settings.website}/regulamin/`,
  deleteAccountUrl: `${settings.website}/usun-konto/`,
} as const;
