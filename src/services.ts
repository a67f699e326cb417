/*
 * Wires the services to device ports, stores and server endpoints. Getters call one another, so
 * asking for one service may construct several, and most that talk to the server share the one
 * account service. Where two services need each other, one of them looks the other up inside a
 * callback instead of during construction; moving such a lookup out of its callback could send the
 * `once` getters round in a circle. Wipe hooks and subscriptions are set up while a service is
 * being made, so they begin with its first use.
 */
import { offlineApi } from '@/api/offlineApi';
import { getApiUrl } from '@/api/serverAddress';
import { AccountService } from './account/AccountService';
import {
  accountIdentity,
  accountVerification,
  hasAccountCredentials,
} from './account/accountViews';
import { createAuthApi } from './account/api/authApi';
import { createNoticesApi } from './account/api/noticesApi';
import { ProfileService } from './account/profile/ProfileService';
import { createProfileApi } from './account/profile/profileApi';
import { createSecureChallengeStore } from './account/vault/challengeStore';
import {
  accountSecretsEmpty,
  clearAccountSecrets,
  createSecureVault,
  onAccountSecretsWipe,
} from './account/vault/secureVault';
import { createPhoneVerifyApi, unavailablePhoneVerifyApi } from './account/verify/phoneVerifyApi';
import { VerifyService } from './account/verify/VerifyService';
import { MeetingPanelService } from './admin/meetings/MeetingPanelService';
import { createMeetingPanelApi } from './admin/meetings/panelApi';
import { RolesService } from './admin/roles/RolesService';
import { createRolesApi } from './admin/roles/rolesApi';
import { AnnouncementsService } from './announcements/AnnouncementsService';
import { createAnnouncementsApi } from './announcements/announcementsApi';
import { parseAnnouncementsSet } from './announcements/records/announcement';
import { createApiClient } from './api/client';
import { AppLockService } from './applock/AppLockService';
import { createBiometricAdapter } from './applock/biometricAdapter';
import { createAppLockStore } from './applock/lockStore';
import { createPresenceApi } from './availability/presenceApi';
import { ScheduledTaps } from './availability/schedule/ScheduledTaps';
import { PresenceService } from './availability/service/PresenceService';
import { PhoneClear } from './clearing/PhoneClear';
import { appState } from './device/appState';
import { biometrics } from './device/biometrics';
import { clock } from './device/clock';
import { sha256Of } from './device/digest';
import { notifications } from './device/notifications';
import { otherApps } from './device/otherApps';
import { pushToken } from './device/pushToken';
import { randomBytes } from './device/random';
import { secureStore } from './device/secureStore';
import { speech } from './device/speech';
import { randomInstallId, randomSecret, randomUUID } from './frame/encoding/randomTexts';
import { once } from './frame/state/once';
import { sharedPrivateStore, sharedPublicCacheStore } from './frame/storage/keyValueStore';
import { sharedPosterStore } from './frame/storage/posterStore';
import { privateClearingProbe } from './frame/storage/privateKeys';
import { PublicSetService } from './frame/storage/publicSet/PublicSetService';
import { deviceZone } from './frame/time/wallClock';
import { MeetingEventsService } from './meetingEvents/MeetingEventsService';
import { createMeetingEventsApi } from './meetingEvents/meetingEventsApi';
import { parseEventsSet } from './meetingEvents/records/meetingEvent';
import { createReportApi, offlineReportApi } from './meetings/report/reportApi';
import { ModerationService } from './moderation/ModerationService';
import { createModerationApi } from './moderation/moderationApi';
import { NoticesService } from './moderation/notices/NoticesService';
import { AvatarService } from './people/avatars/AvatarService';
import { createAvatarApi } from './people/avatars/avatarApi';
import { ContactsService } from './people/contacts/ContactsService';
import { RevealService } from './people/reveal/RevealService';
import { createRevealApi } from './people/reveal/revealApi';
import { SponsorshipService } from './people/sponsorship/SponsorshipService';
import { createSponsorshipApi } from './people/sponsorship/sponsorshipApi';
import { PushPhone } from './push/PushPhone';
import { PushService } from './push/PushService';
import { createPushApi, fetchMeetingChanges } from './push/pushApi';
import { createDeviceStore, createPushStore } from './push/pushStores';
import { BookService } from './reading/book/BookService';
import { createBookApi } from './reading/book/bookApi';
import { BookmarksService } from './reading/bookmarks/BookmarksService';
import { ReadingsService } from './reading/daily/ReadingsService';
import { ListenService } from './reading/listen/ListenService';
import { createSpeechPort } from './reading/listen/speechPort';
import { parseContentSet } from './reading/materials/contentSet';
import { ReaderSettingsService } from './reading/reader/ReaderSettingsService';
import { NotificationPort } from './reminders/engine/NotificationPort';
import { RemindersEngine } from './reminders/engine/RemindersEngine';
import { createFeedbackApi, offlineFeedbackApi } from './shell/feedback/feedbackApi';
import { SafetyIntro } from './shell/safety/SafetyIntro';
import { CallsService } from './tools/calls/CallsService';
import { DayCounterService } from './tools/daycounter/DayCounterService';
import { GratitudeService } from './tools/gratitude/GratitudeService';
import { WorkshopsAdminService } from './workshops/admin/WorkshopsAdminService';
import { createWorkshopsAdminApi } from './workshops/admin/workshopsAdminApi';
import { PosterCache } from './workshops/posters/PosterCache';
import { WorkshopsService } from './workshops/WorkshopsService';

/** The process-wide services, each made by whoever asks for it first. */

/** The server's endpoints, or in a build without a server what stands in for them. */
function serverOr<Api>(
  createApi: (address: string) => Api,
  withoutServer: () => NoInfer<Api>,
): Api {
  // The address is read when a getter first runs, and the choice then lasts as long as the service
  // does. An empty address counts as no server, just as a missing one does.
  const address = getApiUrl();
  return address ? createApi(address) : withoutServer();
}

/**
 * Sits under most other services, so its construction must not ask for any that need an account.
 * Contacts, presence, book and push are therefore reached through callbacks, which run after this
 * getter has returned.
 */
export const getAccountService = once((): AccountService => {
  const service = new AccountService({
    api: serverOr(createAuthApi, offlineApi),
    notices: serverOr(createNoticesApi, offlineApi),
    vault: createSecureVault(),
    randomBytes,
    randomId: randomInstallId,
    now: clock.now,
    isClearing: privateClearingProbe(),
    // Both removals start together, and the joined promise rejects if either fails. The id is
    // passed along because the account that owned the data is the one being deleted, so neither
    // removal has to ask who is signed in.
    onAccountDeleted: (accountId) =>
      Promise.all([
        getContactsService().forgetAccount(accountId),
        removePresenceReminder(accountId),
      ]),
    // Presence asks for the account service in its own construction, so it can be looked up here
    // only when a logout happens.
    beforeLogout: (options) => getPresenceService().beforeLogout(options),
    signOutHooks: [
      () => getBookService().onSignedOut(),
      () => getPresenceService().onSignedOut(),
      () => getPushService().account.signedOut(),
    ],
  });
  // `wipe` is handed over as a bare function, so it must keep working when called without the
  // service in front of it. The profile, roles and other account services don't register here
  // themselves.
  onAccountSecretsWipe(service.wipe);
  // The engine can be made at this point because its construction doesn't ask for the account
  // service. From then on, each change it announces makes the account check again whether private
  // data is being cleared.
  getRemindersEngine().subscribe(() => service.checkClearing());
  return service;
});

/**
 * Turns the engine's result object into a rejection, which is what the account deletion's
 * `Promise.all` can notice.
 */
async function removePresenceReminder(accountId: string) {
  // A null schedule takes the place of the account's presence schedule, which removes its
  // reminder.
  const result = await getRemindersEngine().setPresenceSchedule(null, accountId);
  // Just the reason `error` is thrown. A result of `{ ok: false }` with another reason ends
  // quietly, and the deletion's cleanup counts it as finished.
  if (!result.ok && result.reason === 'error') throw new Error('The reminder is left');
}

export const getVerifyService = once(() => {
  const service = new VerifyService({
    api: serverOr(createPhoneVerifyApi, () => unavailablePhoneVerifyApi),
    store: createSecureChallengeStore(),
    randomSecret,
    randomInstallId,
    // Hands the ticket over to the account service, so this service doesn't have to keep the
    // resulting credentials itself.
    exchangeTicket: (request) => getAccountService().exchangeTicket(request),
    // Takes a new snapshot at every call, so a sign-in or sign-out since the last question is
    // seen.
    hasCredentials: () => hasAccountCredentials(getAccountService().getSnapshot()),
    telegramAvailable: () => otherApps.canOpen('tg://'),
    openUrl: otherApps.open,
    monotonicNow: clock.monotonicNow,
  });
  // Registered before the getter returns, so whoever holds this service can rely on a wipe
  // reaching it.
  onAccountSecretsWipe(service.wipe);
  return service;
});

/**
 * Takes the shared account service and not a copy of its state, as the other services with an
 * account do.
 */
export const getProfileService = once(
  () => new ProfileService(serverOr(createProfileApi, offlineApi), getAccountService()),
);

/**
 * Gets the clock as a function, so the time is read when it is needed and not fixed at
 * construction.
 */
export const getRevealService = once(
  () => new RevealService(serverOr(createRevealApi, offlineApi), getAccountService(), clock.now),
);

export const getAvatarService = once(
  () => new AvatarService(serverOr(createAvatarApi, offlineApi), getAccountService()),
);

/**
 * Has no account service of its own, which is why `forgetAccount` must be told the account's id.
 */
export const getContactsService = once(() => new ContactsService(sharedPrivateStore(), clock.now));

/**
 * `randomInstallId` is passed as a function, so the service can draw a new value whenever it needs
 * one.
 */
export const getSponsorshipService = once(
  () =>
    new SponsorshipService(
      serverOr(createSponsorshipApi, offlineApi),
      getAccountService(),
      randomInstallId,
      clock.now,
    ),
);

/**
 * Asks for both the account service and the reminders engine at construction. Neither may
 * therefore ask for presence while being made; the account service and push reach it through
 * callbacks.
 */
export const getPresenceService = once(
  () =>
    new PresenceService({
      api: serverOr(createPresenceApi, offlineApi),
      account: getAccountService(),
      store: sharedPrivateStore(),
      clock,
      randomUUID,
      randomSeed: randomInstallId,
      meetings: getRemindersEngine(),
      foreground: appState,
    }),
);

/**
 * Keeps its data in the private store, the same one that presence, reminders and contacts use.
 */
export const getScheduledTaps = once(() => new ScheduledTaps(sharedPrivateStore()));

/**
 * The account service asks for this engine while it is being made, so nothing here may ask for the
 * account service before a callback runs.
 */
export const getRemindersEngine = once(
  () =>
    new RemindersEngine({
      store: sharedPrivateStore(),
      port: new NotificationPort(notifications),
      // The push service must exist before the secrets are cleared, since making it is what
      // registers its wipe hook. Made afterwards, it would miss the wipe. Making it also makes the
      // account service, whose hook is then in place too.
      clearAccountSecrets: () => {
        // It hears of the wipe, and has the server forget this phone.
        getPushService();
        // The promise is returned so that the engine can wait for the clearing and see it fail.
        return clearAccountSecrets();
      },
      accountSecretsEmpty,
      now: clock.now,
      zone: deviceZone,
    }),
);

/**
 * Joins the engine and the account service, and making it first makes both. The app lock runs it
 * through `clearPrivateData`.
 */
export const getPhoneClear = once(() => new PhoneClear(getRemindersEngine(), getAccountService()));

/**
 * Stays on the phone: it gets a store and a clock, but no server endpoints and no account.
 */
export const getDayCounterService = once(
  () => new DayCounterService(sharedPrivateStore(), clock.now),
);

/**
 * Built like the day counter, from the private store and the clock alone.
 */
export const getGratitudeService = once(
  () => new GratitudeService(sharedPrivateStore(), clock.now),
);

/**
 * Keeps its own data in the private store, while the people for start calls are also passed to the
 * reminders engine.
 */
export const getCallsService = once(
  () =>
    new CallsService({
      store: sharedPrivateStore(),
      now: clock.now,
      // Looked up at the call, so opening the calls tool doesn't make the engine until there are
      // people to pass on.
      setStartcallPeople: (people) => getRemindersEngine().setStartcallPeople(people),
    }),
);

/**
 * Making this service has a side effect that others depend on: it registers the device's wipe
 * hook. The engine calls this getter for that alone and ignores what it returns.
 */
export const getPushService = once(() => {
  const service = new PushService({
    api: serverOr(createPushApi, offlineApi),
    account: getAccountService(),
    accountStore: createPushStore(),
    deviceStore: createDeviceStore(),
    phone: new PushPhone(notifications, pushToken),
    tray: notifications,
    fetchChanges: fetchMeetingChanges,
    now: clock.now,
    // Uses the server's time as presence knows it, next to the phone's own `now`. The lookup waits
    // for the call, so push can be made without presence.
    serverNow: () => getPresenceService().serverNow(),
  });
  // Wrapped in a function, so `device` is looked up at the wipe and `wiped` is called on it as a
  // method.
  onAccountSecretsWipe(() => service.device.wiped());
  return service;
});

/**
 * Pairs endpoints with the account service; without a server, `offlineApi` takes the endpoints'
 * place and the service is still made.
 */
export const getModerationService = once(
  () => new ModerationService(serverOr(createModerationApi, offlineApi), getAccountService()),
);

/**
 * Shares the account service with moderation and the meeting panel, so the three act for the same
 * signed-in member.
 */
export const getRolesService = once(
  () => new RolesService(serverOr(createRolesApi, offlineApi), getAccountService()),
);

/**
 * Makes its own endpoints but borrows the account service, so it has no sign-in state to keep in
 * step.
 */
export const getMeetingPanelService = once(
  () => new MeetingPanelService(serverOr(createMeetingPanelApi, offlineApi), getAccountService()),
);

/**
 * Readers' copy of the announcements, kept in the public cache and not in the private store. The
 * address is passed as it is instead of through `serverOr`, so the set service itself deals with a
 * build that has none.
 */
export const getPublicAnnouncements = once(
  () =>
    new PublicSetService({
      storeKey: 'announcements-public-set',
      path: '/api/announcements/public-set',
      parse: parseAnnouncementsSet,
      apiUrl: getApiUrl(),
      store: sharedPublicCacheStore(),
    }),
);

/**
 * Differs from the announcements' set in its key, path and parser. The key must stay distinct,
 * because both sets share one cache store and would otherwise overwrite each other.
 */
export const getPublicMeetingEvents = once(
  () =>
    new PublicSetService({
      storeKey: 'meeting-events-public-set',
      path: '/api/meeting-events/public-set',
      parse: parseEventsSet,
      apiUrl: getApiUrl(),
      store: sharedPublicCacheStore(),
    }),
);

/**
 * Managing announcements and reading them are separate services. The last argument links them: it
 * forces a refresh of the readers' set, and that set isn't made until the first such refresh or
 * the first reader.
 */
export const getAnnouncementsService = once(
  () =>
    new AnnouncementsService(
      serverOr(createAnnouncementsApi, offlineApi),
      getAccountService(),
      () => getPublicAnnouncements().refresh({ force: true }),
    ),
);

/**
 * Linked to its public set in the same way as announcements, through a forced refresh that is
 * looked up when called.
 */
export const getMeetingEventsService = once(
  () =>
    new MeetingEventsService(
      serverOr(createMeetingEventsApi, offlineApi),
      getAccountService(),
      () => getPublicMeetingEvents().refresh({ force: true }),
    ),
);

/**
 * Its endpoints come from the same factory as the account service's `notices`, but the two hold
 * separate objects made by separate calls.
 */
export const getNoticesService = once(
  () => new NoticesService(serverOr(createNoticesApi, offlineApi), getAccountService()),
);

/**
 * Works on two stores, the phone's secure one and the private one, joined by `createAppLockStore`.
 */
export const getAppLockService = once(
  () =>
    new AppLockService({
      store: createAppLockStore(secureStore, sharedPrivateStore()),
      clock,
      randomBytes,
      // A timeout of 0 ends the current turn of the event loop, so waiting touches and drawing get
      // a chance between pieces of long work.
      yieldThread: () => new Promise((resolve) => setTimeout(resolve, 0)),
      biometric: createBiometricAdapter(biometrics),
      // Reduces the outcome to yes or no: `done` gives true and any other outcome gives false. An
      // error thrown by the clearing isn't caught here and reaches the lock.
      clearPrivateData: async () => (await getPhoneClear().run()) === 'done',
    }),
);

export const getFeedbackApi = once(() => serverOr(createFeedbackApi, () => offlineFeedbackApi));

export const getMeetingReportApi = once(() => serverOr(createReportApi, () => offlineReportApi));

/**
 * Kept in the public cache store, apart from the member's private data.
 */
export const getSafetyIntro = once(() => new SafetyIntro(sharedPublicCacheStore()));

/**
 * Shares the public cache store with the safety intro, so these settings don't sit among the
 * private data.
 */
export const getReaderSettings = once(() => new ReaderSettingsService(sharedPublicCacheStore()));

/**
 * Gets the address itself and not ready endpoints, as the public sets do.
 */
export const getReadingsService = once(
  () => new ReadingsService({ store: sharedPublicCacheStore(), apiUrl: getApiUrl() }),
);

/**
 * Bookmarks go into the private store, unlike the reader settings, which go into the public one.
 */
export const getBookmarksService = once(() => new BookmarksService(sharedPrivateStore()));

/**
 * Makes the book service along with itself and ties the two together in both directions. The book
 * service doesn't know this getter; it learns how to refresh the content when this one first runs.
 */
export const getContentService = once(() => {
  const service = new PublicSetService({
    storeKey: 'content-public-set',
    storedCheckField: 'checked_at',
    path: '/api/content/public-set',
    parse: parseContentSet,
    apiUrl: getApiUrl(),
    store: sharedPublicCacheStore(),
    // A confirmed set goes on to the book service, which brings its own data into line with it.
    onConfirmed: (set) => getBookService().reconcile(set),
  });
  // Closes the circle from outside: had the book service asked for the content service while being
  // made, the two getters would wait on each other.
  getBookService().setPublicRefresher(() => service.refresh({ force: true }));
  return service;
});

/**
 * Asks for the account service at once, while the account's sign-out hook looks this service up
 * later.
 */
export const getBookService = once((): BookService => {
  const account = getAccountService();
  const service = new BookService({
    store: sharedPrivateStore(),
    api: serverOr(createBookApi, offlineApi),
    // Sends requests through the account's session, so the book service doesn't handle credentials
    // itself.
    call: (request) => account.session.call(request),
    // Passed as a function, so the identity is read afresh at each use and doesn't go stale after
    // a change of account.
    identity: () => accountIdentity(account),
    // Read afresh like the identity, since verification can change while the same member stays
    // signed in.
    verification: () => accountVerification(account),
    // When book data is forgotten, the listening service lets go of the protected part too, so it
    // isn't kept for reading aloud.
    onForgotten: () => getListenService().releaseProtected(),
  });
  // Subscribed once the service exists, because the callback uses it. The subscription isn't
  // ended, which fits a service that lives as long as the process.
  account.subscribe(() => service.onAccountChanged());
  return service;
});

/**
 * Knows nothing of the book service, which calls it; that keeps the dependency in one direction.
 */
export const getListenService = once(() => new ListenService(createSpeechPort(speech)));

/**
 * Posters have a cache and a store of their own, beside the public cache that holds the workshops.
 */
export const getWorkshopsService = once(() => {
  // Read once for both uses, so the workshops and their posters agree on the server. Without an
  // address the poster cache gets null in place of a client.
  const apiUrl = getApiUrl();
  return new WorkshopsService({
    store: sharedPublicCacheStore(),
    apiUrl,
    posters: new PosterCache({
      store: sharedPosterStore(),
      client: apiUrl ? createApiClient(apiUrl) : null,
      hashOf: sha256Of,
      monotonicNow: clock.monotonicNow,
      now: clock.now,
      // Gives the event loop a turn between pieces of work, as the app lock's `yieldThread` does.
      breathe: () => new Promise((resolve) => setTimeout(resolve, 0)),
    }),
  });
});

/**
 * Separate from the readers' workshops service, which it reaches through `refreshPublic` alone.
 */
export const getWorkshopsAdminService = once(
  () =>
    new WorkshopsAdminService({
      api: serverOr(createWorkshopsAdminApi, offlineApi),
      account: getAccountService(),
      // Looked up when called, so managing workshops doesn't make the public service and its
      // poster cache beforehand.
      refreshPublic: () => getWorkshopsService().refresh({ force: true }),
      // Resolves after at least the given time: `wait(500)` takes half a second or a little
      // longer. It can't be cancelled.
      wait: (milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds)),
    }),
);
