import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { meetingHref } from '../addresses';

/** Leads to the group that a proposal has brought about. */
export function ToNewGroup({ groupId }: { groupId: number }) {
  const router = useRouter();
  return (
    <Button
      primary
      label={pl.meetingPanel.proposals.goMeeting}
      onPress={() => router.push(meetingHref(groupId))}
    />
  );
}
