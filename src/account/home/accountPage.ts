import { createContext, useContext } from 'react';
import type { Action } from '@/frame/kit/useAction';
import type { AccountService } from '../AccountService';
import type { AccountState } from '../accountState';
import type { Account } from '../api/authApi';
import type { Undertaking } from './steps';

/** What every section of the account's home may need. */
interface AccountPage {
  service: AccountService;
  state: AccountState;
  account: Account;
  /** One for the whole page: while one button is at work, the others wait. */
  action: Action;
  /** The server has been asked about the account, with or without an answer. */
  wasChecked: boolean;
  checkAgain: () => void;
  /** For news that appear at the top, which the member may have left. */
  showTop: () => void;
  signOut: () => void;
  undertake: (undertaking: Undertaking) => void;
}

const PageContext = createContext<AccountPage | null>(null);

export const AccountPageProvider = PageContext.Provider;

export function useAccountPage(): AccountPage {
  const page = useContext(PageContext);
  if (!page) throw new Error('Only sections of the account home can use its page');
  return page;
}
