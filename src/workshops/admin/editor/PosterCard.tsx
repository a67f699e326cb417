/*
 * Shows a workshop's poster and the buttons that change it. The stored poster comes from `record`,
 * the picked one from `poster`. While a picture is picked, its preview with send and cancel
 * replaces the choose and delete buttons. The card has no state of its own.
 */
import { Image, StyleSheet } from 'react-native';
import { Body, Card, Heading } from '@/admin/kit/PanelTexts';
import { gallery } from '@/device/gallery';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import type { AdminWorkshop } from '../records/adminWorkshop';
import type { PosterChanges } from './usePoster';

const { editor: texts } = pl.workshopsAdmin;

interface PosterCardProps {
  record: AdminWorkshop;
  poster: PosterChanges;
  isBusy: boolean;
}

export function PosterCard({ record, poster, isBusy }: PosterCardProps) {
  // Still the server's poster while another is picked, so the line of text speaks of the old one
  // until a new record arrives.
  const stored = record.poster;
  const { picked, isSending } = poster;
  // The picker counts as well as the editor's own work, so nothing here can be pressed while the
  // gallery is open.
  const cannotPress = isBusy || poster.isPicking;
  return (
    <Card>
      <Heading level={2}>{texts.poster}</Heading>
      <Body>{stored ? texts.posterYes(stored.width, stored.height) : texts.posterNo}</Body>
      <Body small>{texts.posterHint}</Body>
      {picked ? (
        <>
          <Image
            accessible
            role="img"
            accessibilityLabel={texts.posterPreviewA11y}
            source={{ uri: picked.previewUri }}
            resizeMode="contain"
            style={[styles.picture, { aspectRatio: picked.width / picked.height }]}
          />
          <Button
            primary
            label={isSending ? texts.posterSending : texts.posterSend}
            busy={cannotPress}
            onPress={() => poster.send(picked)}
          />
          <Button label={texts.posterCancel} busy={cannotPress} onPress={poster.cancel} />
        </>
      ) : (
        <>
          {gallery.isPresent() && (
            <Button
              label={stored ? texts.posterChange : texts.posterUpload}
              busy={cannotPress}
              onPress={poster.choose}
            />
          )}
          {stored && (
            <Button label={texts.posterDelete} busy={cannotPress} onPress={poster.remove} />
          )}
        </>
      )}
    </Card>
  );
}

/**
 * The width fills the card and the aspect ratio gives the height: a picture of 1000 by 1500 is 450
 * high at a width of 300. At 400 it would be 600, so the limit applies and "contain" still shows
 * the whole picture.
 */
const styles = StyleSheet.create({
  picture: { width: '100%', maxHeight: 480 },
});
