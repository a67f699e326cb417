import { ListCard } from '@/frame/kit/ListCard';
import { TextButton } from '@/frame/kit/TextButton';
import { pl } from '@/text/pl';
import type { Undertaking } from './steps';

interface AccountActionsProps {
  isBusy: boolean;
  onSignOut: () => void;
  onUndertake: (undertaking: Undertaking) => void;
}

/** What a member can do with the account as a whole. */
export function AccountActions({ isBusy, onSignOut, onUndertake }: AccountActionsProps) {
  const { home } = pl.account;
  return (
    <ListCard>
      <TextButton label={home.newCode} disabled={isBusy} onPress={() => onUndertake('newCode')} />
      <TextButton label={home.logout} disabled={isBusy} onPress={onSignOut} />
      <TextButton
        label={home.logoutAll}
        disabled={isBusy}
        onPress={() => onUndertake('signOutEverywhere')}
      />
      <TextButton label={home.exportData} disabled={isBusy} onPress={() => onUndertake('export')} />
      <TextButton
        danger
        label={home.deleteAccount}
        disabled={isBusy}
        onPress={() => onUndertake('delete')}
      />
    </ListCard>
  );
}
