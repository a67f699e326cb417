import type { GroupBrief, RoleBrief } from '@/account/standing';
import { pl } from '@/text/pl';

export const groupLine = ({ name, fellowship }: GroupBrief) => `${name} (${fellowship})`;

/** With the region, for a choice among groups that may share a name. */
export const groupChoice = ({ name, fellowship, region }: GroupBrief) =>
  `${name} (${[fellowship, region?.name].filter(Boolean).join(', ')})`;

/** What a main admin looks after. */
export const scopeText = ({
  scopeFellowship,
  scopeRegion,
}: Pick<RoleBrief, 'scopeFellowship' | 'scopeRegion'>) =>
  [scopeFellowship, scopeRegion?.name].filter(Boolean).join(', ') || pl.account.roles.mine.scopeAll;
