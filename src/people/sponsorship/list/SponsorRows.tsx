/*
 * Draws the state of the sponsor list: progress, a failure with a retry, an empty state or the
 * rows. When a row reports that its sponsor is gone, the sponsor is hidden in the list and the
 * reason is kept here as a notice, because the row that reported it disappears.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { Illustration } from '@/frame/kit/Illustration';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { useContactAvatarSync } from '@/people/contacts/useContacts';
import { useFirstRowsFirst } from '@/people/useFirstRowsFirst';
import { pl } from '@/text/pl';
import { failureText } from '../sponsorshipFailure';
import { SponsorRow } from './SponsorRow';
import type { useSponsorsList } from './useSponsorsList';

const texts = pl.sponsorship;

interface SponsorRowsProps {
  list: ReturnType<typeof useSponsorsList>;
  /** Null while no filter is set. */
  onClearFilters: (() => void) | null;
}

/** The sponsors, or why nobody is shown. */
export function SponsorRows({ list, onClearFilters }: SponsorRowsProps) {
  const { status, items, failure, retry, hide } = list;
  const [notice, setNotice] = useState<string | null>(null);
  // While loading or after a failure the items are empty without meaning that there are no
  // sponsors, so null is passed instead.
  useContactAvatarSync(status === 'ready' ? items : null);
  const rows = useFirstRowsFirst(items);
  // A missing reason counts as offline too, which leaves failureText with a real reason to work
  // on.
  const isOffline = failure === null || failure === 'network';
  return (
    <View style={layout.rows}>
      <LiveMessage kind="info" text={notice} />
      {status === 'loading' && <LiveMessage kind="progress" text={texts.listLoading} />}
      {status === 'hidden' && (
        <>
          <Illustration variant="offline" />
          <LiveMessage assertive text={isOffline ? texts.offline : failureText(failure)} />
          <Button primary label={texts.retry} onPress={retry} />
        </>
      )}
      {status === 'ready' && items.length === 0 && (
        <EmptyState variant="search" text={onClearFilters ? texts.empty : texts.emptyAll}>
          {onClearFilters && <Button label={texts.filters.clear} onPress={onClearFilters} />}
        </EmptyState>
      )}
      {rows.map((sponsor) => (
        <SponsorRow
          key={sponsor.personId}
          sponsor={sponsor}
          onGone={(why) => {
            // Takes effect without a new request. Hiding the last sponsor leaves the status
            // 'ready' with no items, so the empty state appears below the notice.
            hide(sponsor.personId);
            setNotice(why);
          }}
        />
      ))}
    </View>
  );
}

const layout = StyleSheet.create({ rows: { gap: spacing.md } });
