/*
 * Finds the screen for a push message by its kind, in a table of the features each kind needs and
 * the route it builds. Unless all of them are on, the result is null and the tap opens nothing.
 */
import type { ModuleKey } from '@/frame/config/moduleKeys';
import type { PushKind, PushTap } from '@/push/pushKinds';
import type { Route } from './route';

interface PushTarget {
  needs: readonly ModuleKey[];
  route: (ref: string) => Route;
}

/**
 * Keyed by every `PushKind`, so a new kind does not compile until it has a target.
 */
const TARGETS: Record<PushKind, PushTarget> = {
  need_talk: {
    needs: ['accounts', 'presence'],
    route: (ref) => ({ path: '/people', params: { kind: 'need_talk', ref } }),
  },
  meetings_changed: {
    needs: ['meetings', 'meetings_push'],
    route: (ref) => ({ path: '/meetings', params: { mine: '1', ref } }),
  },
  announcement: {
    needs: ['accounts', 'announcements', 'announcements_push'],
    route: () => ({ path: '/announcements' }),
  },
  sponsor_confirm: {
    needs: ['accounts', 'sponsorship', 'sponsor_push'],
    route: (ref) => ({ path: '/people', params: { section: 'sponsors', ref } }),
  },
};

export function pushRoute(
  { kind, eventId }: PushTap,
  isOn: (key: ModuleKey) => boolean,
): Route | null {
  const { needs, route } = TARGETS[kind];
  return needs.every(isOn) ? route(eventId) : null;
}
