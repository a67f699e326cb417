/*
 * Shows a picked photo in a circle, with a warning and the choice to send it or drop it. It keeps
 * no state and sends nothing itself: both buttons call back to the owner of the photo, who also
 * says when a request is running.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { PickedImage } from '@/people/images/pickImage';
import { pl } from '@/text/pl';

interface PhotoPreviewProps {
  photo: PickedImage;
  /**
   * Locks both buttons, so a photo can't be sent twice or dropped while it is on its way.
   */
  isBusy: boolean;
  onSend: () => void;
  onCancel: () => void;
}

/** A chosen photo as others would see it, which nobody has been sent yet. */
export function PhotoPreview({ photo, isBusy, onSend, onCancel }: PhotoPreviewProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { avatars } = pl;
  // The outer view is the one accessible element and carries the label, so a screen reader meets a
  // single described picture.
  return (
    <Section title={avatars.photoPreviewTitle}>
      <View
        accessible
        role="img"
        accessibilityLabel={avatars.photoPreviewA11y}
        style={layout.photo}
      >
        <Image source={{ uri: photo.previewUri }} style={layout.photo} />
      </View>
      <Text style={styles.text}>{avatars.photoWarning}</Text>
      <Button
        primary
        label={isBusy ? avatars.sendingPhoto : avatars.sendPhoto}
        disabled={isBusy}
        onPress={onSend}
      />
      <Button label={avatars.cancelPhoto} disabled={isBusy} onPress={onCancel} />
    </Section>
  );
}

const SIDE = 96;

/**
 * Half the side as radius makes the square a circle: 96 wide, 48 round the corners.
 */
const layout = StyleSheet.create({ photo: { width: SIDE, height: SIDE, borderRadius: SIDE / 2 } });
