/*
 * Draws one available person as a `PersonCard`, with the end of their availability as the
 * headline. A block is passed up with the person's id, so that the caller can take the right one
 * out of its list.
 */
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { PersonCard } from '@/people/PersonCard';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import type { AvailablePerson } from '../records';

interface PersonRowProps {
  person: AvailablePerson;
  onBlocked: (personId: string) => void;
}

export function PersonRow({ person, onBlocked }: PersonRowProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <PersonCard
      person={person}
      source="available"
      headline={<Text style={styles.text}>{pl.people.row.until(clockText(person.expiresAt))}</Text>}
      onBlocked={() => onBlocked(person.personId)}
    />
  );
}
