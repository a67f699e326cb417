/*
 * Places the consents panel in the making of a new account. It passes no `kinds`, so all current
 * documents are shown. The ticks belong to `newAccount`, which outlives this step, so they are
 * still set when the member comes back from a later one.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { ConsentsPanel } from '../consents/ConsentsPanel';
import type { ProfileService } from '../profile/ProfileService';
import type { NewAccountStepProps } from './steps';

export function ConsentsStep({
  flow,
  newAccount,
  onBack,
  profile,
}: NewAccountStepProps & { profile: ProfileService }) {
  const { title, intro, submitRegister } = pl.account.consents;
  return (
    <>
      <ConsentsPanel
        service={profile}
        ticks={newAccount.ticks}
        title={title}
        intro={intro}
        submitLabel={submitRegister}
        notice={newAccount.consentsNotice}
        busy={flow.isBusy}
        onAccept={newAccount.acceptConsents}
      />
      <LiveMessage {...flow.message} />
      <Button label={pl.account.back} busy={flow.isBusy} onPress={onBack} />
    </>
  );
}
