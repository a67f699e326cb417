/*
 * Builds the reports that a world begins with, all dated back from its start, so their ages are
 * the same whenever it starts. An inner helper fills in defaults and lets each entry override
 * them. The ids run without a gap from two decided reports through a generated series to a few
 * special cases, and a higher id also means a later report.
 */
import { avatarField } from '../people/avatars';
import type { World } from '../world';
import { members } from '../worlds/members';
import type { Report } from './records';

const HOUR_MS = 3_600_000;
/** An account that was deleted since. */
const DELETED = 'a0000000-0000-4000-8000-000000000999';

const COMPLAINTS = [
  ['money', 'Po mitingu znowu padła prośba o pożyczkę „do wypłaty”.'],
  ['harassment', 'Dzwoni po nocach, mimo próśb o spokój.'],
  ['thirteenth_step', 'Zaprasza nowe osoby na spotkania sam na sam zamiast na miting.'],
  ['anonymity', 'Opowiada znajomym z pracy, kto był na mitingu.'],
  ['impersonation', ''],
  ['illegal', 'Na zdjęciu jest ktoś inny, kto się na to nie zgodził.'],
  ['other', 'Zaprasza do grupy, w której typuje się wyniki meczów.'],
] as const;

/** Enough for two pages, and one of every kind that a moderator meets. */
export function startingReports(world: World): Report[] {
  const { startedAt } = world;
  const { anna, marek, ewa, tomasz, zofia } = members;
  // A given reason brings its own message; otherwise the id picks a complaint in turn. Id 3 gets
  // the entry at index 3, anonymity, and so does id 10, as there are seven. The given fields are
  // spread last and win over the defaults.
  const report = (id: number, given: Partial<Report>): Report => {
    const [reason, message] =
      COMPLAINTS.find(([about]) => about === given.reason) ??
      COMPLAINTS[id % COMPLAINTS.length] ??
      COMPLAINTS[0];
    return {
      id,
      reporterId: anna.id,
      targetId: zofia.id,
      subject: 'user',
      subjectRef: '',
      reason,
      message,
      createdAt: startedAt - (60 - id) * 7 * HOUR_MS,
      photoSha256: null,
      decision: null,
      ...given,
    };
  };
  // The age has to be smaller than the report's own. Reports 1 and 2 were made 413 and 406 hours
  // before the start, and both were decided 120 hours before it.
  const decided = (kind: 'warning' | 'freeze', note: string, hoursAgo: number) => ({
    decision: { kind, note, at: startedAt - hoursAgo * HOUR_MS },
  });
  // The deleted account is among them so that the queue also holds reports whose reporter is shown
  // as null.
  const reporters = [ewa.id, DELETED, tomasz.id];
  // Report 25 carries the hash of the photo that its target has at that moment, so the moderators
  // can open the picture until it is changed or removed.
  return [
    report(1, {
      targetId: ewa.id,
      reason: 'money',
      ...decided('warning', 'Dwie osoby zgłosiły to samo. Przypominamy o zasadach.', 120),
    }),
    report(2, {
      targetId: tomasz.id,
      reason: 'harassment',
      ...decided(
        'freeze',
        'Po trzech zgłoszeniach natarczywych telefonów w nocy zamroziliśmy konto.',
        120,
      ),
    }),
    ...Array.from({ length: 22 }, (_, index) => {
      // Every fourth report is about tomasz unless he is the reporter. Index 4 falls to the
      // deleted account and is about him; index 8 falls to tomasz himself and goes to zofia
      // instead. Indexes 0 to 21 become ids 3 to 24.
      const reporterId = reporters[index % reporters.length];
      // Nobody can report themselves.
      const isAboutTomasz = index % 4 === 0 && reporterId !== tomasz.id;
      return report(3 + index, { reporterId, targetId: isAboutTomasz ? tomasz.id : zofia.id });
    }),
    report(25, {
      reporterId: ewa.id,
      subject: 'avatar',
      reason: 'illegal',
      photoSha256: avatarField(world, zofia.id)?.sha256 ?? null,
    }),
    report(26, { targetId: marek.id, reason: 'harassment' }),
    report(27, { targetId: ewa.id, reason: 'money' }),
  ];
}
