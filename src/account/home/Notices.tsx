/*
 * Turns the account state into messages that are tested one by one, so several can stand together,
 * and none appears when no condition holds. `notice` is also the key of its text in
 * pl.account.notice, so a new value needs an entry there.
 */
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountState } from '../accountState';
import { DeletedQuestion } from './DeletedQuestion';

/** Tells a signed-out member what has happened to the account. */
export function Notices({ service, state }: { service: AccountService; state: AccountState }) {
  const { deleted, deletedContactsLeft, deletionCheck, notice, clearing } = state;
  return (
    <>
      {deleted && <DeletedQuestion service={service} contactsLeft={deletedContactsLeft} />}
      {deletionCheck === 'unknown' && <LiveMessage text={pl.account.deletion.unknown} />}
      {notice && <LiveMessage text={pl.account.notice[notice]} />}
      {clearing && <LiveMessage kind="info" text={pl.account.clearing} />}
    </>
  );
}
