/*
 * Loads the member's profile and shows either the profile or the form that edits it. The editor
 * state decides which. The form opens on request, or by itself when a draft was held or a first
 * profile is still to be made. Saving replaces the loaded profile without another load, while
 * leaving after an unanswered save loads it again. Both ways end in close, which discards a held
 * draft and tells the parent.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useLoaded } from '@/frame/kit/useLoaded';
import { OwnAvatarEntry } from '@/people/avatars/editor/OwnAvatarEntry';
import { pl } from '@/text/pl';
import { ProfileEditor } from './ProfileEditor';
import type { ProfileService } from './ProfileService';
import type { Profile } from './profileApi';

interface ProfileSectionProps {
  service: ProfileService;
  accountId: string;
  /** The form has closed, which may leave the member far below the profile. */
  onNews: () => void;
}

/** The member's profile as others see it, and the form that changes it. */
export function ProfileSection({ service, accountId, onNews }: ProfileSectionProps) {
  // Stays the same function while the service does, so that useLoaded is not handed a new one on
  // each render.
  const load = useCallback(() => service.loadProfile(), [service]);
  const { data: profile, hasFailed, reload, replace } = useLoaded(load, accountId);
  // Null means that the form is closed. The wrapper object is needed because an open form may have
  // nothing held, which is null as well.
  const [editor, setEditor] = useState<{ held: ReturnType<ProfileService['takeDraft']> } | null>(
    null,
  );
  const [isSaved, setSaved] = useState(false);
  /** A save got no answer: others may see the new profile already. */
  const [isInDoubt, setInDoubt] = useState(false);

  // Before the first paint: the form must not flash up after the profile.
  useLayoutEffect(() => {
    if (!profile) return;
    // Taking the draft also removes it from the service, so it can fill only one form.
    const held = service.takeDraft(accountId);
    // A member without a profile is asked for one unprompted, until they have dismissed that.
    const isFirst = !profile.exists && !service.promptDismissed(accountId);
    // If neither applies, the editor is left alone, so a profile that changes while the form is
    // open does not close it.
    if (held || isFirst) setEditor({ held });
  }, [profile, service, accountId]);

  if (hasFailed) {
    return (
      <>
        <LiveMessage text={pl.account.profile.loadFailed} />
        <Button label={pl.account.profile.retry} onPress={reload} />
      </>
    );
  }
  if (!profile) return <LiveMessage kind="progress" text={pl.account.profile.loading} />;
  if (!editor) {
    // Opened by hand, the form starts from the profile and not from a draft.
    return (
      <ShownProfile profile={profile} isSaved={isSaved} onEdit={() => setEditor({ held: null })} />
    );
  }

  const close = () => {
    // What was held for changed consents would open the form again.
    service.takeDraft(accountId);
    setEditor(null);
    setInDoubt(false);
    onNews();
  };
  // The dismissal is noted before the reload. A freshly loaded profile runs the effect above
  // again, and if it still does not exist, the form would open once more.
  const leave = () => {
    if (!profile.exists) service.dismissPrompt(accountId);
    if (isInDoubt) reload();
    close();
  };
  return (
    <ProfileEditor
      profile={profile}
      held={editor.held}
      accountId={accountId}
      service={service}
      onNoAnswer={() => setInDoubt(true)}
      onSaved={(saved) => {
        // The new profile is put in place before the form closes, so the old one does not show in
        // between.
        replace(saved);
        setSaved(true);
        close();
      }}
      onLeave={{
        label: profile.exists ? pl.account.profile.cancel : pl.account.profile.skip,
        leave,
      }}
    />
  );
}

interface ShownProfileProps {
  profile: Profile;
  isSaved: boolean;
  onEdit: () => void;
}

/**
 * Shows name, tag and avatar once a profile exists, and a text for the empty state before that.
 * The button leads to the form in both cases.
 */
function ShownProfile({ profile, isSaved, onEdit }: ShownProfileProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <Section title={pl.account.home.profileSection}>
      {profile.exists ? (
        <>
          <View style={styles.card}>
            <View>
              <Text style={styles.heading}>{profile.displayName}</Text>
              <Text style={styles.small}>{pl.account.profile.tag(profile.tag)}</Text>
            </View>
            <OwnAvatarEntry name={profile.displayName} />
          </View>
          <LiveMessage kind="success" text={isSaved ? pl.account.profile.saved : null} />
        </>
      ) : (
        <Text style={styles.text}>{pl.account.profile.empty}</Text>
      )}
      <Button label={pl.account.profile.edit} onPress={onEdit} />
    </Section>
  );
}
