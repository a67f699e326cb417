/*
 * Lists the buttons that concern the whole account. Signing out goes straight to the page's
 * signOut, while the other buttons only name an undertaking, which AccountScreen then shows in
 * place of the home. The page's one shared action makes them all busy together.
 */
import { ListCard } from '@/frame/kit/ListCard';
import { TextButton } from '@/frame/kit/TextButton';
import { pl } from '@/text/pl';
import { useAccountPage } from './accountPage';

/** What a member can do with the account as a whole. */
export function AccountActions() {
  const { action, signOut, undertake } = useAccountPage();
  const { isBusy } = action;
  const { home } = pl.account;
  return (
    <ListCard>
      <TextButton label={home.newCode} busy={isBusy} onPress={() => undertake('newCode')} />
      <TextButton label={home.logout} busy={isBusy} onPress={signOut} />
      <TextButton
        label={home.logoutAll}
        busy={isBusy}
        onPress={() => undertake('signOutEverywhere')}
      />
      <TextButton label={home.exportData} busy={isBusy} onPress={() => undertake('export')} />
      <TextButton
        danger
        label={home.deleteAccount}
        busy={isBusy}
        onPress={() => undertake('delete')}
      />
    </ListCard>
  );
}
