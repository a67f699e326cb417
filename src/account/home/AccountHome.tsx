/*
 * Lays out the signed-in member's home as one column, from notices and the masked phone number
 * down to the account actions. What it shows comes from the page context that AccountScreen
 * provides, and the sections share one action, whose message appears in a single place near the
 * top.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { formatDate } from '@/frame/time/formatDate';
import { getProfileService } from '@/services';
import { pl } from '@/text/pl';
import { ConsentsHistory } from '../consents/ConsentsHistory';
import { AccountActions } from './AccountActions';
import { useAccountPage } from './accountPage';
import { DeletionBanner } from './DeletionBanner';
import { MemberSections } from './MemberSections';
import { NoticesBanner, NoticesEntry } from './NoticesEntries';
import { PreviousCodes } from './PreviousCodes';
import { UnconfirmedCodes } from './UnconfirmedCodes';

/** Each section reads what it needs from the page. */
export function AccountHome() {
  const styles = useThemedStyles(makeFormStyles);
  // The account is known to be loaded here, since AccountScreen mounts the provider only when
  // there is one.
  const { service, state, account, action, showTop } = useAccountPage();
  const { message } = action;
  const { home, deletion } = pl.account;

  // The button that caused a message may be far down the column, so a new message scrolls the page
  // up to where it can be read.
  useEffect(() => {
    if (message) showTop();
  }, [message, showTop]);

  // The reload key of the consents history is the number of consents still required, or -1 while
  // that is unknown. Accepting two open consents changes it from 2 to 0, and an unknown list stays
  // distinct from an empty one.
  return (
    <SteadyColumn style={layout.home}>
      <NoticesBanner />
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
      <MemberSections />
      <NoticesEntry />
      <ConsentsHistory
        service={getProfileService()}
        reloadKey={state.consentsRequired?.length ?? -1}
      />
      <UnconfirmedCodes />
      <PreviousCodes />
      <AccountActions />
      <Section title={home.aboutTitle}>
        <Text style={styles.small}>{home.aboutInactive}</Text>
      </Section>
    </SteadyColumn>
  );
}

const layout = StyleSheet.create({ home: { gap: spacing.xl } });
