/*
 * Lists the sponsors of one group page by page and lets the admin revoke each of them after a
 * question. Loading and revoking keep separate states and messages, so a failed load and the
 * outcome of a revocation can be in view together. Once a revocation has been sent, the list is
 * loaded again, whatever came of it.
 */
import { useCallback } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { usePages } from '@/frame/kit/usePages';
import { formatDate } from '@/frame/time/formatDate';
import { type AdminOutcome, adminMessage } from '@/people/sponsorship/adminOutcome';
import type { GroupSponsor } from '@/people/sponsorship/records';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { groupLine } from '../roles/pieces/groupTexts';

const { list: texts } = pl.sponsorship.admin;

/** Who may sponsor because this group said so. */
export function GroupSponsorsPanel({ group }: { group: GroupBrief }) {
  // Stays the same function until the group's id changes. Without useCallback the paging hook
  // would get a new one at every render, also when only the busy state or a message changed.
  const load = useCallback(
    async (before: number | null) => {
      const outcome = await getSponsorshipService().groupSponsors(group.id, before);
      // `as const` keeps `kind` a literal type, by which the two results can be told apart.
      if (outcome.kind !== 'ok') return { kind: 'failed', reason: outcomeText(outcome) } as const;
      const { results, nextBefore } = outcome.data;
      // `nextBefore` is handed on as `next`, the place from which the following page is asked for.
      return { kind: 'ok', data: { items: results, next: nextBefore } } as const;
    },
    [group.id],
  );
  const list = usePages(load);
  const { isBusy, message, say, run } = useAction();

  // Works by `personId`; the entry's own `id` serves only as the key in the list.
  const revoke = ({ displayName, personId }: GroupSponsor) =>
    run(async () => {
      const body = texts.revokeBody(displayName);
      // After a no nothing is sent, and neither the message nor the list changes.
      if (!(await confirmAction(texts.revokeTitle, body, texts.revokeYes))) return;
      const outcome = await getSponsorshipService().revoke(personId);
      say(outcome.kind === 'ok' ? success(texts.revoked) : outcomeText(outcome));
      // Also needed after a failure: an uncertain revocation may have been made, and the fresh
      // list can show it.
      list.reload();
    });

  // Until the first page has come, `items` is null and its length undefined, so the text for an
  // empty list doesn't appear too early.
  return (
    <>
      <Body small>{groupLine(group)}</Body>
      <LiveMessage text={list.failure} />
      <LiveMessage {...message} />
      {list.items?.length === 0 && <Body>{texts.none}</Body>}
      {list.items?.map((sponsor) => (
        <Sponsor
          key={sponsor.id}
          sponsor={sponsor}
          busy={isBusy}
          onRevoke={() => revoke(sponsor)}
        />
      ))}
      {list.hasMore && <Button label={texts.more} busy={list.isLoading} onPress={list.loadMore} />}
      <Button label={texts.refresh} busy={list.isLoading} onPress={list.reload} />
    </>
  );
}

/**
 * A refusal is worded by its code. Whatever else is not ok gets the uncertain text, for a load as
 * well as for a revocation.
 */
const outcomeText = (outcome: Exclude<AdminOutcome<unknown>, { kind: 'ok' }>) =>
  outcome.kind === 'refused' ? adminMessage(outcome.code) : texts.uncertain;

interface SponsorProps {
  sponsor: GroupSponsor;
  busy: boolean;
  onRevoke: () => void;
}

function Sponsor({ sponsor: { displayName, grantedAt, hasOffer }, busy, onRevoke }: SponsorProps) {
  const offer = hasOffer ? texts.withOffer : texts.withoutOffer;
  return (
    <>
      <Body>{texts.line(displayName, formatDate(grantedAt), offer)}</Body>
      <Button label={texts.revoke(displayName)} busy={busy} onPress={onRevoke} />
    </>
  );
}
