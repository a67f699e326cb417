import settings from '../../../settings.json';

export interface HelpContact {
  id: 'emergency' | 'crisis' | 'behavioral' | 'ah';
  /** As shown: digits in groups. */
  phones: string[];
  hours: string | null;
  email: string | null;
  /** The page that publishes these data, and the day on which they were last compared with it. */
  source: string | null;
  checkedAt: string | null;
  emergency?: boolean;
}

/** Built into the app, so that help never waits for a network. */
export const helpContacts: readonly HelpContact[] = [
  {
    id: 'emergency',
    phones: ['112'],
    hours: null,
    email: null,
    source: null,
    checkedAt: null,
    emergency: true,
  },
  {
    id: 'crisis',
    phones: ['116 123'],
    hours: null,
    email: null,
    source: settings.crisisLine.website,
    checkedAt: settings.crisisLine.checkedAt,
  },
  {
    id: 'behavioral',
    phones: ['801 889 880'],
    hours: '17:00-22:00',
    email: null,
    source: settings.behavioralHelpline.website,
    checkedAt: settings.behavioralHelpline.checkedAt,
  },
  {
    id: 'ah',
    phones: settings.fellowship.phones,
    hours: null,
    email: settings.fellowship.email,
    source: settings.fellowship.contactPage,
    checkedAt: settings.fellowship.checkedAt,
  },
];

export function dialUri(phone: string): string {
  return `tel:${phone.replace(/[^0-9+]/g, '')}`;
}
