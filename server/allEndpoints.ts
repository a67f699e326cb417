/*
 * Joins the endpoint lists of the server's areas, from sign-in and meetings to moderation, reading
 * and workshops, into one flat array. The modules define their own routes and handlers; nothing is
 * handled or changed here. Importing this module loads all of those modules, so whatever they set
 * up at their top level runs before the array is built. An area becomes part of the array through
 * two steps, its import and its spread below, and an import alone adds no endpoint.
 */
import { accountEndpoints } from './account/account';
import { cityEndpoints } from './account/cities';
import { consentEndpoints } from './account/consents';
import { noticeEndpoints } from './account/notices';
import { phoneChallengeEndpoints } from './account/phoneChallenges';
import { profileEndpoints } from './account/profile';
import { sessionEndpoints } from './account/sessions';
import { signInEndpoints } from './account/signIn';
import { ticketEndpoints } from './account/tickets';
import { handleCodeEndpoints } from './admin/handleCodes';
import { managedGroupEndpoints } from './admin/meetings/groups';
import { meetingAdminEndpoints } from './admin/meetings/meetingAdmins';
import { proposalEndpoints } from './admin/meetings/proposals';
import { meetingReportEndpoints } from './admin/meetings/reports';
import { slotEndpoints } from './admin/meetings/slots';
import { roleEndpoints } from './admin/roles';
import { sponsorAdminEndpoints } from './admin/sponsors';
import { verificationEndpoints } from './admin/verifications';
import { announcementAdminEndpoints } from './announcements/administration';
import { announcementEndpoints } from './announcements/readers';
import { controlEndpoints } from './control/controlEndpoints';
import { configEndpoints } from './frame/config';
import { feedbackEndpoints } from './frame/feedback';
import { meetingEventAdminEndpoints } from './meetingEvents/administration';
import { meetingEventEndpoints } from './meetingEvents/readers';
import { meetingEndpoints } from './meetings/meetings';
import { blockEndpoints } from './moderation/blocks';
import { decisionEndpoints } from './moderation/decisions';
import { reportEndpoints } from './moderation/reports';
import { avatarEndpoints } from './people/avatars';
import { revealEndpoints } from './people/reveal';
import { sponsorshipEndpoints } from './people/sponsorship/offers';
import { permissionEndpoints } from './people/sponsorship/permissions';
import { phoneEndpoints } from './phone/phoneEndpoints';
import { presenceEndpoints } from './presence/presence';
import { meetingChangeEndpoints } from './push/meetingChanges';
import { pushEndpoints } from './push/registrations';
import { readingEndpoints } from './reading/daily/readings';
import { materialEndpoints } from './reading/materials/materials';
import { telegramEndpoints } from './telegram/telegramEndpoints';
import { workshopAdminEndpoints } from './workshops/adminWorkshops';
import { workshopPosterEndpoints } from './workshops/posters';
import { workshopEndpoints } from './workshops/publicWorkshops';

/**
 * The spreads copy the entries once, when the module loads, so an entry added to an area's own
 * list afterwards wouldn't appear here. Entries keep the order of the spreads and, within one
 * area, the order of its list; this differs from the order of the imports, which follows their
 * paths. Nothing here looks for duplicates: if two areas defined the same method and path, both
 * entries would stand in the array.
 */
export const allEndpoints = [
  ...configEndpoints,
  ...feedbackEndpoints,
  ...phoneChallengeEndpoints,
  ...ticketEndpoints,
  ...signInEndpoints,
  ...sessionEndpoints,
  ...accountEndpoints,
  ...noticeEndpoints,
  ...consentEndpoints,
  ...profileEndpoints,
  ...cityEndpoints,
  ...meetingEndpoints,
  ...handleCodeEndpoints,
  ...verificationEndpoints,
  ...roleEndpoints,
  ...sponsorAdminEndpoints,
  ...managedGroupEndpoints,
  ...slotEndpoints,
  ...meetingReportEndpoints,
  ...proposalEndpoints,
  ...meetingAdminEndpoints,
  ...announcementEndpoints,
  ...announcementAdminEndpoints,
  ...meetingEventEndpoints,
  ...meetingEventAdminEndpoints,
  ...blockEndpoints,
  ...reportEndpoints,
  ...decisionEndpoints,
  ...avatarEndpoints,
  ...revealEndpoints,
  ...sponsorshipEndpoints,
  ...permissionEndpoints,
  ...presenceEndpoints,
  ...readingEndpoints,
  ...pushEndpoints,
  ...meetingChangeEndpoints,
  ...materialEndpoints,
  ...workshopEndpoints,
  ...workshopAdminEndpoints,
  ...workshopPosterEndpoints,
  ...telegramEndpoints,
  ...phoneEndpoints,
  ...controlEndpoints,
];
