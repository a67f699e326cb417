/*
 * Draws the available people together with the state of their list: progress, a failure with a
 * retry button, the empty text or the rows. The list comes in as the result of `usePeopleList`, so
 * all that is held here is whether somebody has been blocked. A block starts in a row, takes the
 * person out of the list and brings up the notice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { Illustration } from '@/frame/kit/Illustration';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { useContactAvatarSync } from '@/people/contacts/useContacts';
import { useFirstRowsFirst } from '@/people/useFirstRowsFirst';
import { pl } from '@/text/pl';
import { failureText } from '../failureText';
import type { Kind } from '../records';
import { PersonRow } from './PersonRow';
import type { usePeopleList } from './usePeopleList';

const texts = pl.people;

interface PeopleRowsProps {
  kind: Kind;
  list: ReturnType<typeof usePeopleList>;
}

/** The people, or why nobody is shown. */
export function PeopleRows({ kind, list }: PeopleRowsProps) {
  const { state, rows, isCurrent, retry, hide } = list;
  const shown = useFirstRowsFirst(rows);
  // Never set back, so the notice stays for as long as this is mounted.
  const [hasBlocked, setHasBlocked] = useState(false);
  // Gets null while the rows may be out of date. Otherwise it gets all loaded people, including
  // those whose time has run out and who are missing from `rows`.
  useContactAvatarSync(isCurrent ? state.items : null);

  const { status, failure } = state;
  // No reason at all counts as offline too, so `failureText` below is only asked about a real one.
  const isOffline = failure === null || failure === 'network';
  return (
    <>
      <LiveMessage kind="info" text={hasBlocked ? texts.row.blockedNotice : null} />
      {(status === 'loading' || status === 'stale') && (
        <LiveMessage kind="progress" text={texts.listLoading} />
      )}
      {status === 'hidden' && (
        <View>
          <Illustration variant="offline" />
          <View style={layout.rows}>
            <LiveMessage assertive text={isOffline ? texts.offline : failureText(failure)} />
            <Button primary label={texts.retry} onPress={retry} />
          </View>
        </View>
      )}
      {isCurrent && rows.length === 0 && <EmptyState variant="search" text={texts.empty[kind]} />}
      {/* They stay in place while they may be out of date, and keep what was unfolded. */}
      <View
        style={[layout.rows, !isCurrent && layout.away]}
        {...(!isCurrent && hiddenFromScreenReader)}
      >
        {shown.map((person) => (
          <PersonRow
            key={person.personId}
            person={person}
            onBlocked={(personId) => {
              hide(personId);
              setHasBlocked(true);
            }}
          />
        ))}
      </View>
    </>
  );
}

/**
 * `display: 'none'` frees the space for the message while the rows stay mounted.
 */
const layout = StyleSheet.create({ rows: { gap: spacing.md }, away: { display: 'none' } });
