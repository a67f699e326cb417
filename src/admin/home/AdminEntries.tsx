/*
 * Draws the hub's buttons from one table. Each entry passes two filters, the modules it needs and
 * the roles it is for, and a press pushes its address onto the router. The review button stands
 * apart after the table, because it loads a count of its own; it is mounted, and so loads, only
 * for a main admin with the panel's modules on.
 */
import { type Href, useRouter } from 'expo-router';
import { isMainAdmin, isMeetingAdmin, type Standing } from '@/account/standing';
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { ReviewEntry } from './ReviewEntry';

interface Entry {
  label: string;
  href: Href;
  /** Whom it is for; for every role without it. */
  isFor?: (standing: Standing) => boolean;
  features?: ModuleKey[];
}

const { admin } = pl.account.roles;
const { home: panel } = pl.meetingPanel;
const PANEL: ModuleKey[] = ['meetings', 'meeting_panel'];

/**
 * The order here is the order on screen, and the first entry that survives the filters becomes the
 * primary button. Labels double as React keys, so no two entries may share one.
 */
const entries: Entry[] = [
  { label: admin.verify, href: '/account/admin/verify' },
  { label: admin.revokeVerification, href: '/account/admin/revoke' },
  { label: admin.admins, href: '/account/admin/admins', isFor: isMainAdmin },
  {
    label: pl.moderation.admin.entry,
    href: '/account/admin/reports',
    isFor: isMainAdmin,
    features: ['moderation'],
  },
  { label: admin.verified, href: '/account/admin/verified', isFor: isMeetingAdmin },
  {
    label: pl.sponsorship.admin.grant.entry,
    href: '/account/admin/sponsor-grant',
    features: ['sponsorship'],
  },
  {
    label: pl.sponsorship.admin.list.entry,
    href: '/account/admin/sponsors',
    isFor: isMeetingAdmin,
    features: ['sponsorship'],
  },
  {
    label: pl.announcements.admin.entry,
    href: '/account/admin/announcements',
    features: ['announcements'],
  },
  {
    label: pl.workshopsAdmin.entry,
    href: '/account/admin/workshops',
    isFor: isMainAdmin,
    features: ['workshops', 'workshops_admin'],
  },
  { label: panel.meetings, href: '/account/admin/meetings', features: PANEL },
  { label: panel.propose, href: '/account/admin/proposals/new', features: PANEL },
  { label: panel.proposals, href: '/account/admin/proposals', features: PANEL },
];

/** The tools that the member's roles and the features in use allow. */
export function AdminEntries({ standing }: { standing: Standing }) {
  const router = useRouter();
  const { modules } = useRemoteConfig();
  const isSettled = useConfigSettled();
  // Needs every listed module on, and counts none as on until the config has settled. An entry
  // without features passes at once, since `every` holds for an empty list; so such buttons show
  // first and the others join them later.
  const isOn = (features: ModuleKey[] = []) =>
    features.every((feature) => isSettled && modules[feature]);
  return (
    <>
      {entries
        .filter(({ isFor, features }) => isOn(features) && (!isFor || isFor(standing)))
        .map(({ label, href }, place) => (
          <Button
            key={label}
            primary={place === 0}
            label={label}
            onPress={() => router.push(href)}
          />
        ))}
      {isMainAdmin(standing) && isOn(PANEL) && <ReviewEntry />}
    </>
  );
}
