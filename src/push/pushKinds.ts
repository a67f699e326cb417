/** What the server tells the phone about, each switched on by the member. */
export const ACCOUNT_KINDS = ['need_talk', 'announcement', 'sponsor_confirm'] as const;
/** Meant for the phone, without any account. */
export const DEVICE_KINDS = ['meetings_changed'] as const;
export const PUSH_KINDS = [...ACCOUNT_KINDS, ...DEVICE_KINDS] as const;

export type AccountPushKind = (typeof ACCOUNT_KINDS)[number];
export type DevicePushKind = (typeof DEVICE_KINDS)[number];
export type PushKind = (typeof PUSH_KINDS)[number];

/** A tap on a message that is meant for this phone and still true. */
export interface PushTap {
  kind: PushKind;
  eventId: string;
}

const PUSH_PREFIX = 'push:';

/** Under which a push message lies among the phone's notifications. */
export const pushIdOf = (eventId: string) => PUSH_PREFIX + eventId;

export const isPushId = (identifier: string) => identifier.startsWith(PUSH_PREFIX);

export const isDeviceKind = (kind: PushKind): kind is DevicePushKind =>
  DEVICE_KINDS.some((other) => other === kind);
