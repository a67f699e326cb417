/*
 * Shows one sponsor as a person card with the details of the offer and, if canRevoke is set, a
 * button for revoking. A revocation that worked and a block both end in onGone with a text for the
 * parent to show. A revocation that failed is explained in the row itself, which stays.
 */
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useAction } from '@/frame/kit/useAction';
import { PersonCard } from '@/people/PersonCard';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { adminMessage } from '../adminOutcome';
import { OfferDetails } from '../OfferDetails';
import { methodsOf, type SponsorItem } from '../records';

const texts = pl.sponsorship.row;

interface SponsorRowProps {
  sponsor: SponsorItem;
  /** Tells what has become of them. */
  onGone: (why: string) => void;
}

export function SponsorRow({ sponsor, onGone }: SponsorRowProps) {
  return (
    <PersonCard
      person={sponsor}
      source="sponsor"
      methods={methodsOf(sponsor.contact)}
      offerId={sponsor.offerId}
      actions={
        sponsor.canRevoke && (
          <RevokeButton sponsor={sponsor} onRevoked={() => onGone(texts.revoked)} />
        )
      }
      onBlocked={() => onGone(texts.blockedNotice)}
    >
      <OfferDetails offer={sponsor} />
    </PersonCard>
  );
}

interface RevokeButtonProps {
  sponsor: SponsorItem;
  onRevoked: () => void;
}

function RevokeButton({ sponsor, onRevoked }: RevokeButtonProps) {
  const { isBusy, message, say, run } = useAction();
  // Nothing is sent unless the question is confirmed. Only 'ok' counts as revoked; an outcome that
  // is neither 'ok' nor 'refused' carries no code, so it gets the text for 'network'.
  const revoke = async () => {
    const question = texts.revokeBody(sponsor.display);
    if (!(await confirmAction(texts.revokeTitle, question, texts.revokeYes))) return;
    const result = await getSponsorshipService().revoke(sponsor.personId);
    if (result.kind === 'ok') onRevoked();
    else say(adminMessage(result.kind === 'refused' ? result.code : 'network'));
  };
  return (
    <>
      <Button label={texts.revoke} busy={isBusy} onPress={() => run(revoke)} />
      <LiveMessage {...message} />
    </>
  );
}
