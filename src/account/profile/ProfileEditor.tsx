/*
 * Edits name, city, fellowships and what others see of them, with a live preview of the resulting
 * name. The fields start from a held draft if there is one, otherwise from the loaded profile, and
 * are copied into state once, so later changes of those props do not overwrite what was typed.
 * Saving goes through useAction, which supplies the busy state and the message. Success is handed
 * to the parent, which closes the form; a failure stays here, except that missing consents first
 * put the draft aside.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { clampCodePoints } from '@/frame/encoding/codePoints';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { TextField } from '@/frame/kit/TextField';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { pl } from '@/text/pl';
import { CityPicker, ownCityTexts } from './CityPicker';
import { displayName } from './displayName';
import { FellowshipPicker } from './FellowshipPicker';
import type { HeldDraft, ProfileService } from './ProfileService';
import type { City, Profile, ProfileDraft } from './profileApi';
import { saveMessage } from './saveMessage';

/**
 * Compared with the trimmed name, so spaces do not help to reach it.
 */
const FIRST_NAME_MIN = 2;
/** More than a name may have: the server tells what is wrong with a long one. */
const FIRST_NAME_KEPT = 40;

interface ProfileEditorProps {
  profile: Profile;
  /** What the member had typed when changed consents came in between. */
  held: Pick<HeldDraft, 'draft' | 'city'> | null;
  accountId: string;
  service: ProfileService;
  /**
   * Called when a save ended without an answer, so the profile may have changed although the form
   * still shows the old state of things.
   */
  onNoAnswer: () => void;
  onSaved: (profile: Profile) => void;
  onLeave: { label: string; leave: () => void };
}

export function ProfileEditor({
  profile,
  held,
  accountId,
  service,
  onNoAnswer,
  onSaved,
  onLeave,
}: ProfileEditorProps) {
  const styles = useThemedStyles(makeFormStyles);
  const action = useAction();
  // The draft and the profile share the names of these fields, so either can fill the form. The
  // city is the exception, as a draft holds only its code.
  const start = held?.draft ?? profile;
  const [typedName, setTypedName] = useState(start.firstName);
  // Tests held itself, not its city: a null city in a held draft is the member's choice and must
  // not fall back to the one in the profile.
  const [city, setCity] = useState<City | null>(held ? held.city : profile.city);
  // Drops codes that are no longer offered. The picker below shows chips for the offered ones
  // only, so the member could not take such a code back, yet it would be sent with each save.
  const [fellowships, setFellowships] = useState<string[]>(
    start.fellowships.filter((code) => profile.available.some((offered) => offered.code === code)),
  );
  const [showCity, setShowCity] = useState(start.showCity);
  const [showFellowships, setShowFellowships] = useState(start.showFellowships);
  // Serialized so that one string comparison covers all the fields. The order of the fellowships
  // counts: taking back the first of two and choosing it again reads as a change.
  const entries = JSON.stringify([typedName, city, fellowships, showCity, showFellowships]);
  // State without a setter keeps the value of the first render, which is what the entries are
  // compared with later.
  const [untouched] = useState(entries);
  // A held draft counts as typed text from the start. It equals the untouched entries on the first
  // render, but it has not been saved.
  useTypedTextGuard(held !== null || entries !== untouched, action.isBusy);
  const texts = pl.account.profile;
  const firstName = typedName.trim();

  const save = async () => {
    const draft: ProfileDraft = {
      firstName,
      city: city?.code ?? '',
      fellowships,
      showCity,
      showFellowships,
    };
    const result = await service.saveProfile(draft);
    // Returns without a message, because the parent closes the form and shows the success itself.
    if (result.kind === 'ok') return onSaved(result.data);
    if (result.kind === 'network') onNoAnswer();
    // The draft is held before the refresh, which can take this form off the screen along with its
    // state. The city goes along separately so that its name can be shown again when the form
    // returns.
    if (result.kind === 'consents-required' || result.kind === 'consents-outdated') {
      // The screen asks for the consents in this form's place, and returns to it afterwards.
      service.holdDraft(accountId, draft, city);
      await service.refreshRequired();
    }
    // Reached after each failure, those about consents included.
    action.say(saveMessage(result));
  };
  return (
    <Section title={texts.title}>
      <Text style={styles.text}>{texts.intro}</Text>
      <LabelledField label={texts.firstName}>
        <TextField
          label={texts.firstName}
          value={typedName}
          onChangeText={(text) => setTypedName(clampCodePoints(text, FIRST_NAME_KEPT))}
          autoCapitalize="words"
        />
        <Text style={styles.small}>{texts.firstNameHint}</Text>
      </LabelledField>
      <View style={layout.group}>
        <Text style={styles.text}>{texts.city}</Text>
        <CityPicker value={city} onChange={setCity} texts={CITY_TEXTS} />
      </View>
      <FellowshipPicker
        available={profile.available}
        hint={texts.fellowshipsHint}
        chosen={fellowships}
        onChange={setFellowships}
      />
      <SwitchRow label={texts.showCity} value={showCity} onValueChange={setShowCity} />
      <SwitchRow
        label={texts.showFellowships}
        value={showFellowships}
        onValueChange={setShowFellowships}
      />
      <View style={styles.card}>
        <Text style={styles.small}>{texts.preview}</Text>
        <Text accessibilityLiveRegion="polite" style={styles.heading}>
          {displayName(
            firstName || '...',
            city?.name ?? '',
            fellowships,
            showCity,
            showFellowships,
          )}
        </Text>
        <Text style={styles.small}>{profile.tag ? texts.tag(profile.tag) : texts.tagPending}</Text>
        <Text style={styles.small}>{texts.tagInfo}</Text>
      </View>
      <LiveMessage {...action.message} />
      <Button
        primary
        label={texts.save}
        busy={action.isBusy}
        disabled={firstName.length < FIRST_NAME_MIN}
        onPress={() => action.run(save)}
      />
      <Button label={onLeave.label} busy={action.isBusy} onPress={onLeave.leave} />
    </Section>
  );
}

/**
 * Built once outside the component, as the texts depend on nothing in it.
 */
const CITY_TEXTS = ownCityTexts(pl.account.profile.cityNone);

const layout = StyleSheet.create({ group: { gap: spacing.sm } });
