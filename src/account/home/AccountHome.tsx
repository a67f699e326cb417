import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import type { Action } from '@/frame/kit/useAction';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountState } from '../accountState';
import type { Account } from '../api/authApi';
import { ConsentsHistory } from '../consents/ConsentsHistory';
import type { ProfileService } from '../profile/ProfileService';
import { AccountActions } from './AccountActions';
import { DeletionBanner } from './DeletionBanner';
import { MemberSections } from './MemberSections';
import { PreviousCodes } from './PreviousCodes';
import type { Undertaking } from './steps';
import { UnconfirmedCodes } from './UnconfirmedCodes';

interface AccountHomeProps {
  service: AccountService;
  profile: ProfileService;
  state: AccountState;
  account: Account;
  action: Action;
  /** The server has been asked about the account, with or without an answer. */
  wasChecked: boolean;
  /** There is something to see at the top, which the member may have left. */
  onNews: () => void;
  onRetry: () => void;
  onSignOut: () => void;
  onUndertake: (undertaking: Undertaking) => void;
}

export function AccountHome({
  service,
  profile,
  state,
  account,
  action,
  wasChecked,
  onNews,
  onRetry,
  onSignOut,
  onUndertake,
}: AccountHomeProps) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { isBusy, message } = action;
  const { home, deletion } = pl.account;
  const { consentsRequired, notices } = state;

  useEffect(() => {
    if (message) onNews();
  }, [message, onNews]);

  const openNotices = () => router.push('/account/notices');
  const discard = (ref: string) => action.run(() => service.discardPendingCode(ref));
  return (
    <View style={layout.home}>
      {notices.unseen > 0 && (
        <View style={styles.card}>
          <LiveMessage kind="info" text={pl.notices.banner} />
          <Button
            primary
            label={pl.notices.bannerButton}
            accessibilityLabel={pl.notices.bannerButtonA11y}
            onPress={openNotices}
          />
        </View>
      )}
      <View>
        <Text style={styles.small}>{home.phone}</Text>
        <Text role="heading" style={styles.heading}>
          {account.phoneMasked}
        </Text>
        <Text style={styles.small}>{home.created(formatDate(account.createdAt))}</Text>
      </View>
      <LiveMessage {...message} />
      <DeletionBanner service={service} state={state} />
      {state.deletionCheck === 'not-deleted' && <LiveMessage text={deletion.notDeleted} />}
      <MemberSections
        profile={profile}
        account={account}
        consentsRequired={consentsRequired}
        wasChecked={wasChecked}
        onNews={onNews}
        isBusy={isBusy}
        onRetry={onRetry}
      />
      {notices.total > 0 && (
        <Button
          label={pl.notices.entry}
          accessibilityHint={pl.notices.entryHint}
          onPress={openNotices}
        />
      )}
      <ConsentsHistory service={profile} reloadKey={consentsRequired?.length ?? -1} />
      <UnconfirmedCodes
        codes={state.pendingCodes}
        accountId={account.id}
        isBusy={isBusy}
        onDiscard={discard}
        onRetry={onRetry}
      />
      <PreviousCodes
        codes={state.pendingCodes}
        accountId={account.id}
        isBusy={isBusy}
        onDiscard={discard}
      />
      <AccountActions isBusy={isBusy} onSignOut={onSignOut} onUndertake={onUndertake} />
      <Section title={home.aboutTitle}>
        <Text style={styles.small}>{home.aboutInactive}</Text>
      </Section>
    </View>
  );
}

const layout = StyleSheet.create({ home: { gap: spacing.xl } });
