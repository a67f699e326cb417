import { type ReactNode, useState } from 'react';
import { KnownStanding } from '@/account/KnownStanding';
import { type GroupBrief, meetingGroups } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { GroupButtons } from './GroupPicker';

interface OwnGroupProps {
  /** For who runs no meeting. */
  none: string;
  /** Above several groups. */
  question?: string;
  children: (group: GroupBrief) => ReactNode;
}

/** Shows something of a group whose meetings the member runs; with several they choose first. */
export function OwnGroup(props: OwnGroupProps) {
  return (
    <KnownStanding>
      {(standing) => <GroupAmong groups={meetingGroups(standing)} {...props} />}
    </KnownStanding>
  );
}

function GroupAmong({
  groups,
  none,
  question,
  children,
}: OwnGroupProps & { groups: GroupBrief[] }) {
  const [chosen, setChosen] = useState<number | null>(null);
  const group = groups.length === 1 ? groups[0] : groups.find(({ id }) => id === chosen);
  if (group) return children(group);
  if (groups.length === 0) return <Body>{none}</Body>;
  return (
    <>
      {question && <Body>{question}</Body>}
      <GroupButtons groups={groups} onPick={({ id }) => setChosen(id)} />
    </>
  );
}
