import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { Account, ConsentRef } from '../api/authApi';
import { ConsentsGate } from '../consents/ConsentsGate';
import { ProfileSection } from '../profile/ProfileSection';
import type { ProfileService } from '../profile/ProfileService';

interface MemberSectionsProps {
  profile: ProfileService;
  account: Account;
  consentsRequired: readonly ConsentRef[] | null;
  wasChecked: boolean;
  onNews: () => void;
  isBusy: boolean;
  onRetry: () => void;
}

/** Everything on the account screen that a member may use only with all consents accepted. */
export function MemberSections({
  profile,
  account,
  consentsRequired,
  wasChecked,
  onNews,
  isBusy,
  onRetry,
}: MemberSectionsProps) {
  if (!consentsRequired) {
    if (!wasChecked) return null;
    return (
      <>
        <LiveMessage text={pl.account.home.consentsUnknown} />
        <Button primary label={pl.account.home.consentsRetry} disabled={isBusy} onPress={onRetry} />
      </>
    );
  }
  if (consentsRequired.length > 0) {
    return <ConsentsGate service={profile} required={consentsRequired} onNews={onNews} />;
  }
  return <ProfileSection service={profile} accountId={account.id} onNews={onNews} />;
}
