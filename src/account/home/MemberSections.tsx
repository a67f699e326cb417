/*
 * Chooses between three views by the list of consents still required: a retry offer when the list
 * is unknown, the consents gate when it has entries, and the member's sections when it is empty.
 * The list comes from the account's state, so accepting or refreshing changes the view without any
 * state kept here.
 */
import { StyleSheet, View } from 'react-native';
import { RolesSection } from '@/admin/roles/own/RolesSection';
import { MyAnnouncementsEntry } from '@/announcements/managed/MyAnnouncementsEntry';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { ModerationSection } from '@/moderation/ModerationSection';
import { getProfileService } from '@/services';
import { pl } from '@/text/pl';
import { ConsentsGate } from '../consents/ConsentsGate';
import { ProfileSection } from '../profile/ProfileSection';
import { useAccountPage } from './accountPage';

/** Everything on the account's home that a member may use only with all consents accepted. */
export function MemberSections() {
  const { state, account, action, wasChecked, checkAgain, showTop } = useAccountPage();
  const profile = getProfileService();
  const { consentsRequired } = state;
  // Catches only a missing list. An empty array is truthy and passes on to the sections below.
  if (!consentsRequired) {
    // Until the first check has ended, an unknown list is to be expected, so nothing is shown
    // rather than a problem.
    if (!wasChecked) return null;
    const { consentsUnknown, consentsRetry } = pl.account.home;
    return (
      <>
        <LiveMessage text={consentsUnknown} />
        <Button primary label={consentsRetry} busy={action.isBusy} onPress={checkAgain} />
      </>
    );
  }
  // A single open consent is enough to hold back the profile, the roles and the entries below.
  if (consentsRequired.length > 0) {
    return <ConsentsGate service={profile} required={consentsRequired} onNews={showTop} />;
  }
  return (
    <>
      <ProfileSection service={profile} accountId={account.id} onNews={showTop} />
      <RolesSection />
      <View style={layout.entries}>
        <ModerationSection />
        <MyAnnouncementsEntry />
      </View>
    </>
  );
}

const layout = StyleSheet.create({ entries: { gap: spacing.md } });
