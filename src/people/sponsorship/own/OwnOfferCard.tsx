/*
 * Renders the member's own sponsorship offer with the actions on it, or a button that opens the
 * editor when there is none. The card reads the service's snapshot, while a press runs a service
 * call through one shared `action`. The outcome comes back as that action's message: success
 * appears above the offer, failure below it.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { type Action, useAction } from '@/frame/kit/useAction';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { PushHintLink } from '@/push/PushHintLink';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { OfferDetails } from '../OfferDetails';
import type { SponsorOffer } from '../records';
import { failureText, type SponsorshipResult } from '../sponsorshipFailure';

const texts = pl.sponsorship.own;

/** The member's own offer, for whoever may make one. */
export function OwnOfferCard() {
  const styles = useThemedStyles(makeFormStyles);
  const router = useRouter();
  const action = useAction();
  const service = getSponsorshipService();
  const own = useSnapshot(service);
  // Both a missing snapshot and a member without the right to sponsor render nothing. This return
  // has to stay below the hooks, because React needs the same hooks in the same order on each
  // render.
  if (!own?.canSponsor) return null;

  const { offer } = own;
  const { message } = action;
  // A message carries its text and no code, so a deletion is recognised by its wording.
  // `texts.deleted` therefore has to differ from `texts.confirmed`, or a confirmation would count
  // as a deletion.
  const isDeleted = message?.text === texts.deleted;
  // The button offers to republish while the service still holds the deleted offer, and to add one
  // otherwise; both lead to the same editor.
  const canRepublish = isDeleted && service.deletedOffer() !== null;
  const edit = () => router.push('/sponsorship/offer');
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      {/* The card stays under the editor, where the offer may have been published again. */}
      {message?.kind === 'success' && !(isDeleted && offer) && <LiveMessage {...message} />}
      {offer ? (
        <PublishedOffer offer={offer} action={action} onEdit={edit} />
      ) : (
        <Button primary label={canRepublish ? texts.republish : texts.add} onPress={edit} />
      )}
      {message?.kind === 'error' && <LiveMessage assertive {...message} />}
    </View>
  );
}

interface PublishedOfferProps {
  offer: SponsorOffer;
  action: Action;
  onEdit: () => void;
}

/**
 * Takes `action` from the card instead of calling `useAction` itself: this component goes away
 * once the offer is deleted, and a message kept here would go with it.
 */
function PublishedOffer({ offer, action, onEdit }: PublishedOfferProps) {
  const service = getSponsorshipService();
  const { isBusy, say, run } = action;
  // Builds a press handler; nothing starts until the press. `done` is said after an 'ok' result,
  // otherwise the text that belongs to the failure's reason.
  const press = (work: () => Promise<SponsorshipResult<null>>, done: string) => () =>
    run(async () => {
      const result = await work();
      say(result.kind === 'ok' ? success(done) : failureText(result.reason));
    });
  return (
    <>
      <OfferDetails offer={offer} />
      <OfferStatus
        status={offer.status}
        isBusy={isBusy}
        onConfirm={press(() => service.confirm(), texts.confirmed)}
      />
      <Button label={texts.edit} busy={isBusy} onPress={onEdit} />
      <Button
        label={texts.delete}
        busy={isBusy}
        onPress={press(() => service.deleteOffer(), texts.deleted)}
      />
      <PushHintLink hint="sponsor" />
    </>
  );
}

interface OfferStatusProps {
  status: SponsorOffer['status'];
  isBusy: boolean;
  onConfirm: () => void;
}

function OfferStatus({ status, isBusy, onConfirm }: OfferStatusProps) {
  const styles = useThemedStyles(makeFormStyles);
  switch (status) {
    case 'active':
      return <Text style={styles.small}>{texts.active}</Text>;
    case 'unknown':
      return <Text style={styles.small}>{texts.unknownStatus}</Text>;
    case 'deletion_scheduled':
      return <LiveMessage kind="info" text={texts.deletionScheduled} />;
    // What is left is 'needs_confirmation' and 'hidden'. Both are answered by the same
    // confirmation and differ in the question; the spoken label joins answer and question, so that
    // the button makes sense when heard alone.
    default: {
      const question = status === 'hidden' ? texts.hidden : texts.ask;
      return (
        <>
          <LiveMessage kind="info" text={question} />
          <Button
            primary
            label={texts.yes}
            accessibilityLabel={a11yJoin(texts.yes, question)}
            busy={isBusy}
            onPress={onConfirm}
          />
        </>
      );
    }
  }
}
