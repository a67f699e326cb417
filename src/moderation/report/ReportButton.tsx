/*
 * Shows a button that opens the report screen with its target written into the link. ReportButton
 * first checks that moderation is available and somebody is signed in, and for a photo also that
 * avatars are available and photos aren't off; otherwise it renders nothing. hrefOf then builds
 * the link, and labels or photoLabels give the visible and the spoken text.
 */
import { type Href, useRouter } from 'expo-router';
import { useAccount } from '@/account/useAccount';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { usePhotosOff } from '@/people/avatars/photosOff';
import { pl } from '@/text/pl';
import { useModerationAvailable } from '../useModerationAvailable';
import type { ContentKind, Subject } from '../vocabulary';
import { contentReportHref, reportHref } from './reportLinks';

/**
 * The two shapes are told apart by whether the key `content` is present, so a report about a
 * person must not carry that key, not even as undefined.
 */
type ReportButtonProps = (
  | { personId: string; subject?: Subject; subjectRef?: string }
  | { content: ContentKind; contentId: string }
) & {
  /** Whom or what the report is about, for screen readers. */
  name?: string;
};

/** Leads to a report about a person, their photo, or a piece of content. */
export function ReportButton(props: ReportButtonProps) {
  const router = useRouter();
  const isAvailable = useModerationAvailable();
  const avatars = useModuleAvailable('avatars');
  const photosOff = usePhotosOff();
  const { state } = useAccount();
  const isAboutPhoto = 'personId' in props && props.subject === 'avatar';
  // The early returns stand below the hooks, which React needs called in the same order on every
  // render.
  if (!isAvailable || state.status !== 'signed-in') return null;
  if (isAboutPhoto && (!avatars || photosOff)) return null;

  const { label, spoken } = isAboutPhoto ? photoLabels(props.name) : labels(props.name);
  return (
    <Button
      label={label}
      accessibilityLabel={spoken}
      onPress={() => router.push(hrefOf(props) as Href)}
    />
  );
}

const hrefOf = (props: ReportButtonProps) =>
  'content' in props
    ? contentReportHref(props.content, props.contentId)
    : reportHref(props.personId, props.subject, props.subjectRef);

const { button, buttonA11y } = pl.moderation.report;
/**
 * The name goes only into the spoken label, and an empty one counts as none.
 */
const labels = (name?: string) => ({ label: button, spoken: name ? buttonA11y(name) : button });

const { reportPhoto, reportPhotoA11y } = pl.avatars;
const photoLabels = (name?: string) => ({
  label: reportPhoto,
  spoken: name ? reportPhotoA11y(name) : reportPhoto,
});
