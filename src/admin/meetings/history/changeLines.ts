/*
 * Turns a history entry into readable lines, one for each changed field. The field picks a label
 * and a table of names, then its values go through valueText, which tries emptiness, flags, names
 * and dates in that order. A field or value without a name is still shown, not dropped.
 */
import { pl } from '@/text/pl';
import { displayDate, displayDateTime } from '../../kit/dateTexts';
import type { HistoryEntry } from '../records/changes';

const { common, editor, history: texts, slotStatuses, statuses } = pl.meetingPanel;
const { availability, forms, languages, meetingTypes } = pl.meetings;

type Names = Readonly<Record<string, string>>;

const VALUE_NAMES: Readonly<Record<string, Names>> = {
  form: forms,
  availability,
  meeting_type: meetingTypes,
  language: languages,
  proposer_role: texts.proposerRoles,
  platform: texts.platforms,
};

/** What an entry of the history has changed, a line for each field. */
export function changeLines(entry: HistoryEntry): string[] {
  return Object.entries(entry.changes).map(([field, values]) => {
    const label = own(texts.fields, field) ?? field;
    if (field === 'recurrence') return texts.ruleChanged(label);
    const names = field === 'status' ? statusNames(entry) : (own(VALUE_NAMES, field) ?? {});
    // A missing second value means a single fact, not a change: [true] ends as "tak" after the
    // label. A null second becomes text here, so it still counts as a change.
    const [first, second] = values.map((value) => valueText(value, names));
    return second === undefined
      ? `${label}: ${first ?? common.none}`
      : texts.change(label, first ?? common.none, second);
  });
}

/**
 * The same code can read differently: suspended is "zawieszony" for a slot and "czasowo
 * zawieszony" for a group.
 */
function statusNames({ action, slot_id }: HistoryEntry): Names {
  if (action === 'report_resolve') return editor.reportStatus;
  return slot_id === null ? statuses : slotStatuses;
}

function valueText(value: unknown, names: Names): string {
  if (value === null || value === undefined || value === '') return common.none;
  if (typeof value === 'boolean') return value ? texts.yes : texts.no;
  if (typeof value !== 'string') return JSON.stringify(value);
  const name = own(names, value);
  if (name) return name;
  if (/^\d{4}-\d{2}-\d{2}$/.test(value)) return displayDate(value);
  // Date.parse sorts out text that only begins like an instant; it is then shown as it is.
  const isInstant = /^\d{4}-\d{2}-\d{2}T/.test(value) && !Number.isNaN(Date.parse(value));
  return isInstant ? displayDateTime(value) : value;
}

/** The server may send any key, also one that every object has. */
export const own = <Value>(table: Readonly<Record<string, Value>>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined;
