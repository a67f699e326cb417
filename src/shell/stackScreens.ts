/*
 * Holds the table of the screens that open over the tabs: the route's name, the header's title and
 * the modules the route depends on. It is plain data, built once when the module loads, and its
 * conditions speak of modules of the app, not of who is signed in or what role they have. The test
 * beside it compares the names with the route files, so adding, moving or deleting a route means
 * changing this table too. Screens elsewhere repeat some of these conditions to decide whether to
 * show a link, and those have to be kept in step by hand.
 */
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { pl } from '@/text/pl';

/**
 * The three optional fields say nothing when left out: "feedback" has no condition and no offer of
 * help. Conditions are not inherited from a parent path, so each entry spells out its own.
 * "account/admin/workshops/new", for instance, names only "accounts" and not "workshops", and
 * "settings/push" names "push" although "settings/index" names nothing.
 */
interface StackScreen {
  /**
   * The path of the file under routes, without ".tsx", with forward slashes and with the brackets
   * of its parameters. An index file keeps its last part: it is "settings/index" here, though the
   * address one navigates to has no "index". The name has to be unique, because a second entry
   * with the same name makes the lists in the test differ.
   */
  name: string;
  /**
   * A ready string, so it can't depend on the route's parameters: "contacts/[personId]" has one
   * title whoever is opened. Titles may repeat, as they do for the two readings routes.
   */
  title: string;
  /** The features without which the screen can't be opened. */
  needs?: ModuleKey[];
  /**
   * For a screen that serves several modules and makes sense with any one of them:
   * "materials/bookmarks" lists "content" and "readings". Putting both in `needs` would tie the
   * screen to having the two together. The contacts use both fields, with "accounts" in `needs`
   * and "presence" or "sponsorship" here.
   */
  needsOneOf?: ModuleKey[];
  /** Help is one tap away in the header. */
  offersHelp?: boolean;
}

/** The screens over the tabs. A route that is missing here opens without any condition. */
export const stackScreens: StackScreen[] = [
  { name: 'help', title: pl.help.title },
  { name: 'safety', title: pl.safety.title, offersHelp: true },
  { name: 'meetings/[slotId]', title: pl.meetings.card.title },
  { name: 'meetings/report/[slotId]', title: pl.meetings.report.title },
  { name: 'feedback', title: pl.feedback.title },
  { name: 'reminders/index', title: pl.reminders.title, needs: ['reminders'] },
  { name: 'reminders/[id]', title: pl.reminders.edit.editTitle, needs: ['reminders'] },
  { name: 'reminders/help', title: pl.reminders.help.title, needs: ['reminders'] },
  { name: 'start', title: pl.starter.title, needs: ['reminders'], offersHelp: true },
  {
    name: 'presence-schedule',
    title: pl.presenceSchedule.title,
    needs: ['presence_schedule', 'reminders', 'accounts', 'presence'],
  },
  { name: 'calls', title: pl.calls.title, needs: ['calls'], offersHelp: true },
  { name: 'gratitude', title: pl.gratitude.title, needs: ['gratitude'] },
  { name: 'settings/index', title: pl.settings.title },
  { name: 'settings/applock', title: pl.appLock.title },
  { name: 'settings/icon', title: pl.launcherIcon.title },
  { name: 'settings/daycounter', title: pl.daycounter.title, needs: ['daycounter'] },
  { name: 'settings/push', title: pl.pushSettings.title, needs: ['push'] },
  { name: 'settings/readings', title: pl.readings.settings.title, needs: ['readings'] },
  { name: 'readings/[source]/[mmdd]', title: pl.readings.title, needs: ['readings'] },
  { name: 'readings/today', title: pl.readings.title, needs: ['readings'] },
  { name: 'workshops/index', title: pl.workshops.title, needs: ['workshops'] },
  { name: 'workshops/[id]', title: pl.workshops.cardTitle, needs: ['workshops'] },
  { name: 'announcements/index', title: pl.announcements.title, needs: ['announcements'] },
  { name: 'announcements/[id]', title: pl.announcements.detailTitle, needs: ['announcements'] },
  { name: 'account/verify', title: pl.accounts.title, needs: ['accounts'] },
  { name: 'account/handle-code', title: pl.account.roles.handleCode.title, needs: ['accounts'] },
  { name: 'account/admin/index', title: pl.account.roles.admin.title, needs: ['accounts'] },
  { name: 'account/admin/verify', title: pl.account.roles.verify.title, needs: ['accounts'] },
  { name: 'account/admin/revoke', title: pl.account.roles.revoke.title, needs: ['accounts'] },
  { name: 'account/admin/admins', title: pl.account.roles.admins.title, needs: ['accounts'] },
  { name: 'account/admin/verified', title: pl.account.roles.verified.title, needs: ['accounts'] },
  { name: 'account/admin/meetings/index', title: pl.meetingPanel.list.title, needs: ['accounts'] },
  {
    name: 'account/admin/meetings/[groupId]/index',
    title: pl.meetingPanel.titles.editor,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/meetings/[groupId]/status',
    title: pl.meetingPanel.status.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/meetings/[groupId]/history',
    title: pl.meetingPanel.history.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/meetings/[groupId]/slot/[slotId]',
    title: pl.meetingPanel.slot.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/meetings/[groupId]/events/[eventId]',
    title: pl.meetingEvents.editor.titleEdit,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/announcements/index',
    title: pl.announcements.admin.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/announcements/mine',
    title: pl.announcements.admin.mineTitle,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/announcements/[id]',
    title: pl.announcements.editor.titleEdit,
    needs: ['accounts'],
  },
  { name: 'account/admin/workshops/index', title: pl.workshopsAdmin.title, needs: ['accounts'] },
  {
    name: 'account/admin/workshops/new',
    title: pl.workshopsAdmin.editor.titleNew,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/workshops/[id]/index',
    title: pl.workshopsAdmin.editor.titleEdit,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/workshops/[id]/preview',
    title: pl.workshopsAdmin.preview.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/proposals/index',
    title: pl.meetingPanel.proposals.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/proposals/new',
    title: pl.meetingPanel.proposal.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/proposals/review',
    title: pl.meetingPanel.review.title,
    needs: ['accounts'],
  },
  {
    name: 'account/admin/proposals/[proposalId]',
    title: pl.meetingPanel.review.detailTitle,
    needs: ['accounts'],
  },
  { name: 'account/avatar', title: pl.avatars.title, needs: ['avatars', 'accounts'] },
  {
    name: 'moderation/report',
    title: pl.moderation.report.title,
    needs: ['moderation', 'accounts'],
  },
  {
    name: 'account/blocked',
    title: pl.moderation.blocked.title,
    needs: ['moderation', 'accounts'],
  },
  { name: 'account/reports', title: pl.moderation.mine.title, needs: ['moderation', 'accounts'] },
  {
    name: 'account/admin/reports',
    title: pl.moderation.admin.title,
    needs: ['moderation', 'accounts'],
  },
  {
    name: 'sponsorship/offer',
    title: pl.sponsorship.editor.titleNew,
    needs: ['sponsorship', 'accounts'],
  },
  {
    name: 'account/admin/sponsor-grant',
    title: pl.sponsorship.admin.grant.title,
    needs: ['sponsorship', 'accounts'],
  },
  {
    name: 'account/admin/sponsors',
    title: pl.sponsorship.admin.list.title,
    needs: ['sponsorship', 'accounts'],
  },
  {
    name: 'contacts/index',
    title: pl.contacts.title,
    needs: ['accounts'],
    needsOneOf: ['presence', 'sponsorship'],
  },
  {
    name: 'contacts/[personId]',
    title: pl.contacts.editTitle,
    needs: ['accounts'],
    needsOneOf: ['presence', 'sponsorship'],
  },
  { name: 'materials/category/[categoryId]', title: pl.content.categoryTitle, needs: ['content'] },
  { name: 'materials/article/[articleId]', title: pl.content.articleTitle, needs: ['content'] },
  {
    name: 'materials/selfcheck/[articleId]',
    title: pl.selfcheck.title,
    needs: ['selfcheck', 'content'],
  },
  {
    name: 'materials/bookmarks',
    title: pl.content.bookmarks.title,
    needsOneOf: ['content', 'readings'],
  },
];
