/*
 * Lists groups that resemble the proposed one, each as a link when the meetings view holds one of
 * its slots and as plain text otherwise.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { useMeetingsView } from '@/meetings/view/useMeetingsView';
import { pl } from '@/text/pl';
import { Body, Heading } from '../../../kit/PanelTexts';
import type { MoveTarget } from '../../records/values';

const { review: texts } = pl.meetingPanel;

/** Groups that may be the proposed one, listed already. */
export function SimilarGroups({ groups }: { groups: MoveTarget[] }) {
  const router = useRouter();
  const view = useMeetingsView();
  // Until the view is ready there are no slots, so each group is plain text at first and may turn
  // into a button later.
  const slots = view.kind === 'ready' ? [...view.index.slots.values()] : [];
  return (
    <>
      <Heading level={2}>{texts.similarHeading}</Heading>
      {groups.length === 0 && <Body>{texts.similarNone}</Body>}
      {groups.map(({ id, name, city }) => {
        const label = texts.similarLine(name, city);
        // The address takes a slot's id, not a group's, so the first slot found stands for the
        // group.
        const slot = slots.find(({ group_id }) => group_id === id);
        if (!slot) return <Body key={id}>{label}</Body>;
        return (
          <Button
            key={id}
            label={label}
            accessibilityLabel={texts.similarA11y(name)}
            onPress={() => router.push(`/meetings/${slot.id}`)}
          />
        );
      })}
    </>
  );
}
