/*
 * Lets the member draw an avatar, send a photo or remove what they have. The state shown comes
 * from the avatar service, so a successful change reaches the screen through the subscription.
 * Only what isn't saved yet lives here: a chosen drawing and a picked photo. Every request goes
 * through change, which reports the outcome and remembers whether the server's answer got lost;
 * that memory decides what leaving asks and whether saving stays possible.
 */
import { useState, useSyncExternalStore } from 'react';
import { clock } from '@/device/clock';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { type PickedImage, pickImage } from '@/people/images/pickImage';
import { getAvatarService } from '@/services';
import { pl } from '@/text/pl';
import { Avatar } from '../Avatar';
import type { OwnAvatarResult } from '../AvatarService';
import type { OwnAvatar } from '../avatarApi';
import { presetId } from '../presets';
import { failureText, moderationNotice, pickFailureTexts } from './avatarMessages';
import { PhotoPreview } from './PhotoPreview';
import { PhotoSection } from './PhotoSection';
import { type Draft, draftOf, PresetChoice } from './PresetChoice';

const { avatars } = pl;

interface AvatarEditorProps {
  /**
   * Shown while the service has no cached state of its own.
   */
  loaded: OwnAvatar;
  name: string;
}

export function AvatarEditor({ loaded, name }: AvatarEditorProps) {
  const styles = useThemedStyles(makeFormStyles);
  const service = getAvatarService();
  // A photo that was sent before this editor opened may arrive only now.
  const own = useSyncExternalStore(service.subscribe, () => service.ownCached()) ?? loaded;
  // Null until a tile is pressed. Until then the draft follows the saved avatar, even when that
  // changes under the open editor.
  const [chosen, setChosen] = useState<Draft | null>(null);
  const [picked, setPicked] = useState<PickedImage | null>(null);
  // Read once, so that the notice and the photo buttons judge a block by the same moment for as
  // long as the editor is open.
  const [openedAt] = useState(clock.now);
  // True after a change that failed on the network: the server may have carried it out or not.
  const [isUnanswered, setUnanswered] = useState(false);
  const { isBusy, message, say, run } = useAction();

  const saved = draftOf(own.avatar);
  const draft = chosen ?? saved;
  // Stays undefined while the shape or the colour is missing, so a half-made drawing can be
  // neither saved nor previewed.
  const drafted = draft.shape && draft.colorId && presetId(draft.shape, draft.colorId);
  // Compares both parts with what is saved. With a photo as the avatar, saved is empty, so a
  // complete drawing counts as a change.
  const isChanged =
    drafted !== undefined && (draft.shape !== saved.shape || draft.colorId !== saved.colorId);
  // Chosen back to what it was, it may still have been saved as it was in between.
  const mayBeSaved = isUnanswered && chosen !== null && Boolean(drafted);
  // What is on its way to the server can't be taken back by leaving.
  const question = picked && !isUnanswered ? photoQuestion : { isUnanswered };
  useDiscardGuard(!isBusy && (picked !== null || isChanged), question);

  // Each outcome sets isUnanswered anew, so a later answer clears the doubt. Success drops the
  // chosen drawing, also after a photo or a removal, and the tiles then show the saved state
  // again. A failure keeps it for another try.
  const change = (send: () => Promise<OwnAvatarResult>, done: string) =>
    run(async () => {
      const result = await send();
      setUnanswered(result.kind === 'failed' && result.reason === 'network');
      if (result.kind === 'ok') {
        setChosen(null);
        return say(success(done));
      }
      say(failureText(result));
      // The server knows of a block that this screen didn't. The picked photo can't be sent any
      // more, and asking for the state again brings the date until which the block lasts.
      if (result.reason !== 'photo-blocked') return;
      setPicked(null);
      await service.ownAvatar();
    });

  // Lets go of the picked photo on success alone, so that after a failure the preview stays and
  // the same bytes can be sent again.
  const sendPhoto = async ({ bytes, mimeType }: PickedImage) => {
    const result = await service.uploadPhoto(bytes, mimeType);
    if (result.kind === 'ok') setPicked(null);
    return result;
  };

  const remove = async (title: string, body: string) => {
    // The question comes before change, so nothing is marked as busy or sent while the member is
    // still deciding.
    if (!(await confirmAction(title, body, avatars.removeYes))) return;
    change(() => service.remove(), avatars.removed);
  };

  const pick = () =>
    run(async () => {
      // A result that is neither "ok" nor "failed" leaves an earlier picked photo in place.
      const result = await pickImage('avatar');
      if (result.kind === 'ok') setPicked(result);
      if (result.kind === 'failed') say(pickFailureTexts[result.reason]);
    });

  // Decides who offers the removal: PhotoSection for a photo, the last button for a drawing or an
  // unknown avatar.
  const hasPhoto = own.avatar?.kind === 'photo';
  const noAvatar = own.photoEnabled ? avatars.previewNone : avatars.previewNeutral;
  return (
    <FormScreen>
      <Avatar
        isOwn
        avatar={isChanged ? { kind: 'preset', preset: drafted } : own.avatar}
        name={name}
        size="large"
      />
      {own.avatar === null && !isChanged && <Text style={styles.text}>{noAvatar}</Text>}
      <Text style={styles.text}>{avatars.info}</Text>
      <LiveMessage text={moderationNotice(own, openedAt, { offersPresets: true })} />
      {picked ? (
        <PhotoPreview
          photo={picked}
          isBusy={isBusy}
          onSend={() => change(() => sendPhoto(picked), avatars.photoSaved)}
          onCancel={() => setPicked(null)}
        />
      ) : (
        <PhotoSection
          own={own}
          now={openedAt}
          isBusy={isBusy}
          onPick={pick}
          onRemove={() => remove(avatars.removePhotoTitle, avatars.removePhotoBody)}
        />
      )}
      <PresetChoice draft={draft} name={name} onChange={setChosen} />
      {message && <LiveMessage {...message} />}
      <Button
        primary
        label={isBusy ? avatars.saving : avatars.save}
        disabled={isBusy || !(isChanged || mayBeSaved)}
        onPress={() => drafted && change(() => service.setPreset(drafted), avatars.saved)}
      />
      {own.avatar && !hasPhoto && (
        <Button
          label={avatars.remove}
          disabled={isBusy}
          onPress={() => remove(avatars.removeTitle, avatars.removeBody)}
        />
      )}
    </FormScreen>
  );
}

/**
 * Read when the editor renders, by which time the module has been evaluated, so it may stand below
 * its use.
 */
const photoQuestion = {
  title: avatars.discardPhotoTitle,
  body: avatars.discardPhotoBody,
  yes: avatars.discardPhotoYes,
};
