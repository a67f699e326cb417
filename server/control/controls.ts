import { accountControls } from '../account/accountControls';
import { panelControls } from '../admin/meetings/panelControls';
import { roleControls } from '../admin/roleControls';
import { announcementControls } from '../announcements/announcementControls';
import { frameControls } from '../frame/frameControls';
import { meetingEventControls } from '../meetingEvents/eventControls';
import { meetingControls } from '../meetings/meetingControls';
import { moderationControls } from '../moderation/decisions';
import { avatarControls } from '../people/avatars';
import { revealControls } from '../people/reveal';
import { sponsorshipControls } from '../people/sponsorship/offers';
import { presenceControls } from '../presence/presence';
import { pushControls } from '../push/pushControls';
import { readingControls } from '../reading/daily/readings';
import { materialControls } from '../reading/materials/materials';
import { workshopControls } from '../workshops/workshopControls';
import { serverControls } from './serverControls';

/**
 * What a test or a person can make happen on the server's side: each feature brings its own.
 * They are reached under /control/ by their names, and typed for callers by `controlClient.ts`.
 */
export const controls = {
  ...serverControls,
  ...frameControls,
  ...accountControls,
  ...meetingControls,
  ...roleControls,
  ...panelControls,
  ...announcementControls,
  ...meetingEventControls,
  ...moderationControls,
  ...revealControls,
  ...avatarControls,
  ...sponsorshipControls,
  ...presenceControls,
  ...readingControls,
  ...pushControls,
  ...materialControls,
  ...workshopControls,
};
