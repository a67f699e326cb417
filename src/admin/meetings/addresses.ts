/** Where the meeting panel's screens are. */

export const meetingHref = (groupId: number) => `/account/admin/meetings/${groupId}` as const;

export const statusHref = (groupId: number) => `${meetingHref(groupId)}/status` as const;

export const historyHref = (groupId: number) => `${meetingHref(groupId)}/history` as const;

export const slotHref = (groupId: number, slotId: number | 'new') =>
  `${meetingHref(groupId)}/slot/${slotId}` as const;
