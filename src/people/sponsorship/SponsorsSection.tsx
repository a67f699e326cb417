/*
 * Puts together the guide, the member's own offer and the filtered list of sponsors. The list and
 * the own offer are loaded apart, and a failure of either can show that the account lacks
 * something; one notice then replaces the whole content below the header. The filters live here,
 * because both the choice and the list depend on them.
 */
import { useFocusEffect } from 'expo-router';
import { type ReactNode, useCallback, useState } from 'react';
import { FormScreen } from '@/frame/kit/FormScreen';
import { MissingFromAccount } from '@/people/MissingFromAccount';
import { getSponsorshipService } from '@/services';
import { FilterChoice } from './list/FilterChoice';
import { SponsorRows } from './list/SponsorRows';
import { useSponsorsList } from './list/useSponsorsList';
import { OwnOfferCard } from './own/OwnOfferCard';
import { SponsorGuide } from './SponsorGuide';
import type { SponsorFilters } from './sponsorshipApi';
import type { SponsorshipFailure } from './sponsorshipFailure';

const NO_FILTERS: SponsorFilters = { city: null, remote: false, fellowship: null };

/** The part of the People tab where members find a sponsor, or offer to be one. */
export function SponsorsSection({ header }: { header: ReactNode }) {
  const [filters, setFilters] = useState(NO_FILTERS);
  const list = useSponsorsList(filters);
  const ownFailure = useOwnRefresh();
  const failures = [list.failure, ownFailure];
  // When both are missing, the profile is named first, by the order of this array. Other failures
  // don't replace the content.
  const missing = (['profile', 'consents'] as const).find((reason) => failures.includes(reason));

  return (
    <FormScreen refresh={list}>
      {header}
      {missing ? (
        <MissingFromAccount missing={missing} />
      ) : (
        <>
          <SponsorGuide />
          <OwnOfferCard />
          <FilterChoice filters={filters} onChange={setFilters} />
          <SponsorRows
            list={list}
            onClearFilters={
              filters.city || filters.remote || filters.fellowship
                ? () => setFilters(NO_FILTERS)
                : null
            }
          />
        </>
      )}
    </FormScreen>
  );
}

/** Brings the own offer up to date at each visit, and tells why that failed. */
function useOwnRefresh(): SponsorshipFailure | null {
  const [failure, setFailure] = useState<SponsorshipFailure | null>(null);
  // The callback must stay the same between renders, or the effect would run again after each of
  // them and not just at each visit.
  useFocusEffect(
    useCallback(() => {
      let isFocused = true;
      getSponsorshipService()
        .refresh()
        .then((result) => {
          // A success clears the failure of an earlier visit; an answer that comes after the focus
          // is lost is ignored.
          if (isFocused) setFailure(result.kind === 'failed' ? result.reason : null);
        });
      return () => {
        isFocused = false;
      };
    }, []),
  );
  return failure;
}
