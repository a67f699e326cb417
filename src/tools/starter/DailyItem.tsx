/*
 * Draws the starter card for an item that has just a switch and a daily time. It holds no state: a
 * flip or a typed time goes up through onChange as a whole new value, with the untouched fields
 * copied over.
 */
import type { StarterItemChange } from '@/reminders/engine/starterSetDefs';
import { pl } from '@/text/pl';
import { ItemCard } from './ItemCard';
import { StarterTime } from './StarterTime';
import { timeText } from './timeText';

interface DailyItemProps {
  item: 'reading' | 'gratitude';
  value: StarterItemChange;
  onChange: (value: StarterItemChange) => void;
}

export function DailyItem({ item, value, onChange }: DailyItemProps) {
  const { title, description } = pl.starter[item];
  return (
    <ItemCard
      title={title}
      description={description}
      label={pl.starter.switchLabel(title, timeText({ days: 'daily', ...value }), value.enabled)}
      value={value.enabled}
      onValueChange={(enabled) => onChange({ ...value, enabled })}
    >
      <StarterTime {...value} onChange={(time) => onChange({ ...value, ...time })} />
    </ItemCard>
  );
}
