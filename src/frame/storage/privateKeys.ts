import { sharedPrivateStore } from './keyValueStore';

const PROFILE_NO_ACCOUNT = 'none';

/** Private data is kept per profile; the one in use belongs to the phone, not to an account. */
export const privateKey =
  (area: string, item: string) =>
  (profile = PROFILE_NO_ACCOUNT) =>
    `profile:${profile}:${area}:${item}`;

export const gratitudeEntriesKey = privateKey('gratitude', 'entries');
export const dayCounterKey = privateKey('daycounter', 'state');
export const bookmarksKey = privateKey('content', 'bookmarks');
export const protectedContentKey = privateKey('content', 'protected');
export const callsStateKey = privateKey('calls', 'state');
export const presenceTapsKey = privateKey('reminders', 'presenceTaps');
/** A clear leaves these three alone: without the first a member could stay visible to others. */
export const presenceGenerationKey = privateKey('presence', 'generation');
export const presenceAutoStatusKey = privateKey('presence', 'autoStatus');
export const presenceMeetingStatusKey = privateKey('presence', 'meetingStatus');
export const defaultLeadKey = privateKey('meetings', 'defaultLead');
export const onboardingKey = privateKey('onboarding', 'state');
export const privateGenerationKey = privateKey('private', 'generation');
/** Holds "1" from the start of a private-data clear until every step of it has succeeded. */
export const privateClearingKey = privateKey('reminders', 'clearing');

export const contactsBookKey = () => 'private:contacts:book';

/** Tells whether a private-data clear is unfinished; until it is done nothing private is written. */
export function privateClearingProbe(): () => Promise<boolean> {
  return async () => (await sharedPrivateStore().get(privateClearingKey())) === '1';
}
