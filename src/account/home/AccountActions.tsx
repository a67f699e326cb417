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
      <TextButton label={home.newCode} disabled={isBusy} onPress={() => undertake('newCode')} />
      <TextButton label={home.logout} disabled={isBusy} onPress={signOut} />
      <TextButton
        label={home.logoutAll}
        disabled={isBusy}
        onPress={() => undertake('signOutEverywhere')}
      />
      <TextButton label={home.exportData} disabled={isBusy} onPress={() => undertake('export')} />
      <TextButton
        danger
        label={home.deleteAccount}
        disabled={isBusy}
        onPress={() => undertake('delete')}
      />
    </ListCard>
  );
}
