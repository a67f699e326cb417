/*
 * Fetches the photo a report is about and shows it, or a line that says why there is none yet or
 * at all. ReportedPhoto decides whether a photo is wanted, useReportedPhoto asks the service for
 * it, and statusOf turns the result into text, null standing for a request still under way. A
 * change of report or of isWanted starts over from null.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { ReportedPhotoResult } from '@/people/avatars/AvatarService';
import { usePhotosOff } from '@/people/avatars/photosOff';
import { getAvatarService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.avatars;
const SIDE = 96;

interface ReportedPhotoProps {
  reportId: number;
  /** The person hasn't changed the photo since. */
  isAvailable: boolean;
}

export function ReportedPhoto({ reportId, isAvailable }: ReportedPhotoProps) {
  const styles = useThemedStyles(makeFormStyles);
  const photosOff = usePhotosOff();
  const photo = useReportedPhoto(reportId, isAvailable && !photosOff);
  // Photos being off is checked first, because the hook then answers 'changed' and statusOf would
  // call the photo gone.
  const status = photosOff ? texts.reportedDisabled : statusOf(photo);
  return (
    <>
      {status && <Text style={styles.small}>{status}</Text>}
      {photo?.kind === 'ok' && !photosOff && (
        <Image
          accessible
          role="img"
          accessibilityLabel={texts.reportedPhoto}
          source={{ uri: photo.uri }}
          style={layout.photo}
        />
      )}
      <Text style={styles.small}>{texts.reportedEffect}</Text>
    </>
  );
}

function useReportedPhoto(reportId: number, isWanted: boolean): ReportedPhotoResult | null {
  const [photo, setPhoto] = useState<ReportedPhotoResult | null>(null);
  useEffect(() => {
    if (!isWanted) return;
    // Each run of the effect has its own flag, so an answer that arrives after the report changed
    // or the card closed is dropped instead of replacing the newer state.
    let isCurrent = true;
    setPhoto(null);
    getAvatarService()
      .reportedPhoto(reportId)
      .then((answer) => isCurrent && setPhoto(answer));
    return () => {
      isCurrent = false;
    };
  }, [reportId, isWanted]);
  // Nothing is requested when the photo isn't wanted, so a null here would read as loading
  // forever.
  return isWanted ? photo : { kind: 'changed' };
}

function statusOf(photo: ReportedPhotoResult | null): string | null {
  switch (photo?.kind) {
    case undefined:
      return texts.reportedLoading;
    case 'changed':
      return texts.reportedGone;
    case 'failed':
      return texts.reportedFailed;
    case 'ok':
      return null;
  }
}

const layout = StyleSheet.create({ photo: { width: SIDE, height: SIDE, borderRadius: SIDE / 2 } });
