/*
 * Offers picking, changing and removing a photo, depending on the member's state, the time and the
 * device. Picking has several conditions, while removing needs nothing but a photo, so a member
 * who is blocked can still take theirs away. The work itself is left to the callbacks.
 */
import { gallery } from '@/device/gallery';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { OwnAvatar } from '../avatarApi';
import { blockedUntilText, isPhotoBlocked } from './avatarMessages';

interface PhotoSectionProps {
  own: OwnAvatar;
  /**
   * The owner passes the time in, so the button and the text about a block can't disagree.
   */
  now: number;
  isBusy: boolean;
  onPick: () => void;
  onRemove: () => void;
}

/** The ways to a photo and away from it, as far as the member has any. */
export function PhotoSection({ own, now, isBusy, onPick, onRemove }: PhotoSectionProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { avatars } = pl;
  const hasPhoto = own.avatar?.kind === 'photo';
  // All three must hold. A block that ends at 1000 hides the button at 999 and no longer at 1000.
  const canPick = own.photoEnabled && !isPhotoBlocked(own, now) && gallery.isPresent();
  // The moderators' notice says it already.
  const isExplained = own.removedByModerationAt !== null;
  return (
    <>
      {(hasPhoto || canPick) && <Text style={styles.text}>{avatars.photoWarning}</Text>}
      {canPick && (
        <Button
          label={hasPhoto ? avatars.changePhoto : avatars.pickPhoto}
          disabled={isBusy}
          onPress={onPick}
        />
      )}
      {own.photoEnabled && !isExplained && (
        <LiveMessage kind="info" text={blockedUntilText(own, now)} />
      )}
      {hasPhoto && <Button label={avatars.removePhoto} disabled={isBusy} onPress={onRemove} />}
    </>
  );
}
