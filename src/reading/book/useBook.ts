/*
 * Gathers what a screen needs to choose a chapter's view: the snapshot of the copies, the member's
 * identity and the state of their verification. The chapters count as available only while both
 * the book and the accounts modules are.
 */
import { accountIdentity, accountVerification } from '@/account/accountViews';
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getBookService } from '@/services';

export function useBookAvailable(): boolean {
  const book = useModuleAvailable('book');
  const accounts = useModuleAvailable('accounts');
  return book && accounts;
}

/** The account-only chapters, and how far the member may read them. */
export function useBook() {
  const { service: account } = useAccount();
  const service = getBookService();
  return {
    snapshot: useSnapshot(service),
    identity: accountIdentity(account),
    verification: accountVerification(account),
    service,
  };
}
