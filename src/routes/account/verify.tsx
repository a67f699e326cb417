/*
 * Serves the whole account hub, although the address ends in `verify`.
 */
import { AccountHubScreen } from '@/account/home/AccountHubScreen';

export default function AccountRoute() {
  return <AccountHubScreen />;
}
