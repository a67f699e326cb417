/*
 * Shows a workshop as a card, with the reasons the server lists, and publishes it from there. One
 * read supplies the card, the verdict on whether it would be public and the version that
 * publishing sends. Success marks the loaded preview as published, says so and leaves for the
 * list. A conflict or an uncertain answer reads the preview again, so the admin decides on its
 * present state.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { Alarm } from '@/admin/kit/Alarm';
import { LoadedData } from '@/admin/kit/LoadedData';
import { NoticeView } from '@/admin/kit/NoticeView';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Card, Heading } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useWrite } from '@/admin/kit/useWrite';
import { Button } from '@/frame/kit/Button';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { useMinute } from '@/frame/time/useMinute';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { CardBody } from '../../card/CardBody';
import { parseWorkshop } from '../../publicSet/workshop';
import { editorHref, LIST_HREF } from '../addresses';
import type { WorkshopPreview } from '../records/adminWorkshop';
import { writeText } from '../writeText';
import { PosterFrame } from './PosterFrame';

const { preview: texts, noPermission } = pl.workshopsAdmin;
/**
 * Widened to any key, because the reasons come from the server and may include one without a text
 * here; `reasonOther` is shown for those.
 */
const reasonTexts: Record<string, string | undefined> = texts.reasons;

/** The workshop as everybody will see it, and the place to publish it. */
export function WorkshopPreviewScreen({ workshopId }: { workshopId: number }) {
  const router = useRouter();
  const read = useCallback(() => getWorkshopsAdminService().preview(workshopId), [workshopId]);
  const load = useFocusLoad(read);
  const { isBusy, notice, say, send } = useWrite(publishText);
  // Nothing is edited on this screen, so there are no unsaved changes to report, only a write
  // under way.
  const leave = useDiscardGuard(false, { isSaving: isBusy });
  // False until the preview has loaded, so a notice isn't held back in the meantime. Once true,
  // only polite notices stay.
  const isPublished = load.state.kind === 'ready' && load.state.data.published;

  const publish = async (preview: WorkshopPreview) => {
    // Taken from the preview on display, so the call names the very state that the admin has
    // looked at.
    const { version } = preview;
    const result = await send(() => getWorkshopsAdminService().publish(workshopId, version));
    if (result?.kind === 'ok') {
      // Marked before leaving, so that the publish button is gone while the screen is still
      // visible.
      load.set({ ...preview, published: true });
      say({ text: texts.published, polite: true });
      leave(() => router.dismissTo(LIST_HREF));
    }
    // Whatever stood in the way shows in a newer preview, and so does a lost answer.
    if (result?.kind === 'conflict' || result?.kind === 'uncertain') load.reload();
  };
  // With no earlier screen to return to, the editor takes the place of this one, so the preview
  // isn't left behind it.
  const backToEditor = () =>
    router.canGoBack() ? router.back() : router.replace(editorHref(workshopId));

  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <LoadedData load={load} goneText={noPermission}>
        {(preview) => (
          <Preview preview={preview} isBusy={isBusy} onPublish={() => publish(preview)} />
        )}
      </LoadedData>
      {/* Whatever was in doubt is settled once the workshop is there. */}
      {(notice?.polite || !isPublished) && <NoticeView notice={notice} />}
      <Button label={texts.backToEditor} disabled={isBusy} onPress={backToEditor} />
    </PanelScreen>
  );
}

interface PreviewProps {
  preview: WorkshopPreview;
  isBusy: boolean;
  onPublish: () => void;
}

function Preview({ preview, isBusy, onPublish }: PreviewProps) {
  const nowMs = useMinute();
  const { published, would_be_public, reasons } = preview;
  // Without a readable workshop the card gives way to the `notShown` alarm, and publishing isn't
  // offered even if `would_be_public` is true.
  const workshop = parseWorkshop(preview.workshop);
  // A phone has only the posters of published workshops.
  const poster = !published && workshop?.poster;
  return (
    <>
      <Alarm polite text={texts.banner} />
      {reasons.map((reason) => (
        <Alarm key={reason} text={reasonTexts[reason] ?? texts.reasonOther} />
      ))}
      {workshop ? (
        <Card>
          <CardBody
            preview
            workshop={workshop}
            nowMs={nowMs}
            {...(poster && { poster: <PosterFrame poster={poster} /> })}
          />
        </Card>
      ) : (
        <Alarm text={texts.notShown} />
      )}
      {published && <Body>{texts.alreadyPublished}</Body>}
      {!published && workshop && would_be_public && (
        <Button
          primary
          label={isBusy ? texts.publishing : texts.publish}
          busy={isBusy}
          onPress={onPublish}
        />
      )}
    </>
  );
}

/**
 * Puts the outcome of publishing into words; anything but a conflict gets the usual text from
 * `writeText`.
 */
function publishText(result: WriteResult<unknown>): string | null {
  if (result.kind !== 'conflict') return writeText(result);
  if (result.code === 'version_conflict') return texts.changed;
  // There are no form fields here for errors to stand beside, so they're all joined to the general
  // text: two fields with one error each add two sentences after it.
  return [writeText(result), ...Object.values(result.errors).flat()].join(' ');
}
