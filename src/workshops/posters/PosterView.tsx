/*
 * Shows a workshop's poster within the card and, after a press, on the whole screen. PosterView
 * gets the picture's address from usePosterUri and keeps whether it is open; WholeScreen draws the
 * modal and asks to be closed through onClose. The app's lock matters here as well: while it
 * blocks, the modal is hidden and then closed for good.
 */
import { useEffect, useState } from 'react';
import { Image, Modal, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isBlocking } from '@/applock/lockMachine';
import { useAppLockStatus } from '@/applock/useAppLock';
import { Button } from '@/frame/kit/Button';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { radius, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { Workshop } from '../publicSet/workshop';
import { usePosterUri } from './usePosterUri';

const texts = pl.workshops.card;

/** A workshop's poster, which opens on the whole screen; nothing until it has come. */
export function PosterView({ workshop }: { workshop: Pick<Workshop, 'title' | 'poster'> }) {
  const { poster, title } = workshop;
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  // Called even when there is no poster, because hooks can't come after the return below.
  const uri = usePosterUri(poster);
  const [isOpen, setOpen] = useState(false);
  if (!poster || !uri) return null;
  return (
    <>
      <Pressable
        role="button"
        accessibilityLabel={texts.posterLabel(title)}
        accessibilityHint={texts.posterHint}
        onPress={() => setOpen(true)}
        {...touch(styles.frame)}
      >
        <View {...hiddenFromScreenReader}>
          <Image
            source={{ uri }}
            resizeMode="contain"
            style={[styles.picture, { aspectRatio: poster.width / poster.height }]}
          />
        </View>
      </Pressable>
      {isOpen && <WholeScreen uri={uri} title={title} onClose={() => setOpen(false)} />}
    </>
  );
}

interface WholeScreenProps {
  uri: string;
  title: string;
  onClose: () => void;
}

/**
 * Mounted only while open. The insets are added to the padding because the modal reaches under the
 * system bars, which would otherwise cover the picture or the button.
 */
function WholeScreen({ uri, title, onClose }: WholeScreenProps) {
  const styles = useThemedStyles(makeStyles);
  const insets = useSafeAreaInsets();
  const isLocked = isBlocking(useAppLockStatus());
  // A window of its own lies above the app's lock.
  useEffect(() => {
    // Visible turns false in the same render as the lock, but the parent would still hold the
    // poster open and it would come back on unlocking; onClose ends that. The parent passes a new
    // onClose on each render, so the effect runs often, yet acts only while locked.
    if (isLocked) onClose();
  }, [isLocked, onClose]);
  return (
    <Modal
      visible={!isLocked}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View
        style={[
          styles.whole,
          { paddingTop: insets.top + spacing.md, paddingBottom: insets.bottom + spacing.md },
        ]}
      >
        <Image
          accessible
          role="img"
          accessibilityLabel={texts.posterLabel(title)}
          source={{ uri }}
          resizeMode="contain"
          style={styles.wholePicture}
        />
        <Button primary label={texts.posterClose} onPress={onClose} />
      </View>
    </Modal>
  );
}

/**
 * The small picture has a width but no height, which follows from the ratio in the poster's
 * record: 800 by 1200 shown 300 wide is 450 high, so its room is kept before the image is decoded.
 */
const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    frame: { borderRadius: radius.card, overflow: 'hidden' },
    picture: { width: '100%', borderRadius: radius.card },
    whole: { flex: 1, gap: spacing.md, paddingHorizontal: spacing.lg, backgroundColor: colors.bg },
    wholePicture: { flex: 1, width: '100%' },
  });
