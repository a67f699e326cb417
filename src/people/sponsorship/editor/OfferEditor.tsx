/*
 * Lets a member fill in a sponsorship offer and sends it whole to the service. The answers live in
 * one object; each input passes its new value to change, which merges it in. The starting offer is
 * kept beside it to tell whether there is something to lose on leaving. A save that works leaves
 * the screen, while one that fails keeps the answers and sets a failure, which decides the message
 * and whether saving is still offered.
 */
import { useNavigation, useRouter } from 'expo-router';
import { useState } from 'react';
import { CityPicker, ownCityTexts } from '@/account/profile/CityPicker';
import { FellowshipPicker } from '@/account/profile/FellowshipPicker';
import type { Profile } from '@/account/profile/profileApi';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { MessageField } from '@/frame/kit/MessageField';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { CONTACT_METHODS, type OfferFields, type SponsorshipState } from '../records';
import { failureText, type SponsorshipFailure } from '../sponsorshipFailure';
import { NumberChoice } from './NumberChoice';
import { OfferPart } from './OfferPart';
import {
  isComplete,
  MAX_CAPACITY,
  MAX_NOTE_LENGTH,
  MAX_STEPS,
  newOffer,
  unavailableIn,
} from './offerRules';

const texts = pl.sponsorship.editor;

interface OfferEditorProps {
  own: SponsorshipState;
  profile: Profile;
}

export function OfferEditor({ own, profile }: OfferEditorProps) {
  const styles = useThemedStyles(makeFormStyles);
  const navigation = useNavigation();
  const router = useRouter();
  // The initialiser runs once, so a later change of the props doesn't overwrite answers. The first
  // source that has an offer wins: the current one, then a deleted one that the service gives
  // back, then a fresh one made from the profile.
  const [untouched] = useState<OfferFields>(
    () => own.offer ?? getSponsorshipService().deletedOffer() ?? newOffer(profile),
  );
  const [offer, setOffer] = useState(untouched);
  // Fixed at mount, so a fellowship that can't be chosen any more stays in the list for the picker
  // even after the member takes it off.
  const [unavailable] = useState(() => unavailableIn(offer, profile));
  const [failure, setFailure] = useState<SponsorshipFailure | null>(null);
  const { isBusy, run } = useAction();
  // Merging into the previous state, not into the rendered offer, keeps both of two changes to
  // different fields made before the next render.
  const change = (changed: Partial<OfferFields>) =>
    setOffer((before) => ({ ...before, ...changed }));

  // Looks at the present choice, not at the starting one: with 'X' unavailable, choosing X and Y
  // blocks the save, and taking X off frees it again.
  const hasUnavailable = unavailable.some((code) => offer.fellowships.includes(code));
  // Compared by content, so typing a letter and deleting it again counts as unchanged. The order
  // within a list matters: the same fellowships in another order count as a change.
  const isChanged = JSON.stringify(offer) !== JSON.stringify(untouched);
  // Only save clears a failure, and its button is gone once permission is refused, so this stays
  // false until the screen is left.
  const canSave = failure !== 'permission';
  const leave = useTypedTextGuard(isChanged && canSave, isBusy);
  // Without a screen to go back to, the people screen takes the place of this one.
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/people'));
  const save = async () => {
    setFailure(null);
    // The trimmed note goes out, so a note of blanks is sent as an empty string; the field itself
    // keeps what was typed.
    const result = await getSponsorshipService().putOffer({ ...offer, note: offer.note.trim() });
    if (result.kind === 'failed') return setFailure(result.reason);
    // The member may have gone back by hand already.
    if (navigation.isFocused()) leave(goBack);
  };

  // The current offer decides, not the one in the form: a deleted offer that fills the form again
  // is still published as a new one.
  const saveLabel = own.offer ? texts.save : texts.publish;
  // A refused note is explained right below its field, and the message above the buttons is then
  // null, so the reason isn't given twice.
  const isNoteRefused = failure === 'note-contact';
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {own.offer ? texts.titleEdit : texts.titleNew}
      </Text>
      <FellowshipPicker
        available={profile.available}
        unavailable={unavailable}
        hint={texts.fellowshipsHint}
        chosen={offer.fellowships}
        onChange={(fellowships) => change({ fellowships })}
      />
      <LiveMessage text={hasUnavailable ? texts.fellowshipsUnavailableHint : null} />
      <OfferPart label={texts.city} hint={texts.cityHint}>
        <CityPicker
          value={offer.city}
          onChange={(city) => change({ city })}
          texts={ownCityTexts(texts.cityNone)}
        />
      </OfferPart>
      <SwitchRow
        label={texts.remote}
        value={offer.remoteOk}
        onValueChange={(remoteOk) => change({ remoteOk })}
      />
      <OfferPart label={texts.steps}>
        <NumberChoice
          label={texts.steps}
          none={texts.stepsNone}
          most={MAX_STEPS}
          spoken={texts.stepsA11y}
          value={offer.stepsDone}
          onChange={(stepsDone) => change({ stepsDone })}
        />
      </OfferPart>
      <OfferPart label={texts.capacity}>
        <NumberChoice
          label={texts.capacity}
          most={MAX_CAPACITY}
          spoken={texts.capacityA11y}
          value={offer.capacity}
          onChange={(capacity) => change({ capacity: capacity ?? offer.capacity })}
        />
      </OfferPart>
      <OfferPart label={texts.contact} hint={texts.contactHint}>
        {CONTACT_METHODS.map((method) => (
          <SwitchRow
            key={method}
            label={pl.sponsorship.row.methods[method]}
            value={offer.contact[method]}
            onValueChange={(isOn) => change({ contact: { ...offer.contact, [method]: isOn } })}
          />
        ))}
      </OfferPart>
      <OfferPart label={texts.note} hint={texts.noteHint}>
        <MessageField
          inUnits
          label={texts.note}
          max={MAX_NOTE_LENGTH}
          counter={texts.counter}
          value={offer.note}
          onChange={(note) => change({ note })}
        />
        <LiveMessage assertive text={isNoteRefused ? failureText(failure) : null} />
      </OfferPart>
      <Text style={styles.text}>{texts.info}</Text>
      <LiveMessage assertive text={isNoteRefused ? null : saveFailureText(failure)} />
      {canSave ? (
        <Button
          primary
          label={isBusy ? texts.busy : saveLabel}
          busy={isBusy}
          disabled={hasUnavailable || !isComplete(offer)}
          onPress={() => run(save)}
        />
      ) : (
        <Button label={texts.back} onPress={goBack} />
      )}
      <Button label={texts.cancel} busy={isBusy} onPress={goBack} />
    </FormScreen>
  );
}

function saveFailureText(failure: SponsorshipFailure | null): string | null {
  // Where the offer stood, the screen then asks the member to sign in.
  if (failure === null || failure === 'signed-out') return null;
  // A lost connection gets a text of its own for saving; the other reasons share the common texts.
  return failure === 'network' ? pl.sponsorship.errors.offlineSave : failureText(failure);
}
