/** Where the meeting panel's screens are. */

export const meetingHref = (groupId: number) => `/account/admin/meetings/${groupId}` as const;

export const statusHref = (groupId: number) => `${meetingHref(groupId)}/status` as const;

export const historyHref = (groupId: number) => `${meetingHref(groupId)}/history` as const;

export const slotHref = (groupId: number, slotId: number | 'new') =>
  `${meetingHref(groupId)}/slot/${slotId}` as const;

export const MY_PROPOSALS = '/account/admin/proposals';

export const proposalHref = (proposalId: string) => `${MY_PROPOSALS}/${proposalId}` as const;

/** With an earlier proposal, the form is filled from it. */
export const newProposalHref = (proposalId?: string) =>
  proposalId
    ? (`${MY_PROPOSALS}/new?from=${proposalId}` as const)
    : (`${MY_PROPOSALS}/new` as const);
