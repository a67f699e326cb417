import { Body } from '@/admin/kit/PanelTexts';
import { pl } from '@/text/pl';
import type { ManagedAnnouncement } from '../records/managed';
import { ManagedRow } from './ManagedRow';
import { useRows } from './useRows';

interface ManagedListProps {
  records: readonly ManagedAnnouncement[];
  /** What the records were loaded as; with a newer one, what the rows have done is in it. */
  source: unknown;
}

export function ManagedList({ records, source }: ManagedListProps) {
  const { rowsOf, onChange } = useRows(source);
  const rows = rowsOf(records);
  if (rows.length === 0) return <Body>{pl.announcements.admin.none}</Body>;
  return rows.map((record) => <ManagedRow key={record.id} record={record} onChange={onChange} />);
}
