/*
 * Shows a withdrawn announcement in place of the editor's form, with no input or button. The body
 * is rendered with its links off, as in the editor's preview, and a record without a reason gets
 * no line for it.
 */
import { Alarm } from '@/admin/kit/Alarm';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { pl } from '@/text/pl';
import type { ManagedAnnouncement } from '../records/managed';

const { admin, editor: texts } = pl.announcements;

/** It can only be looked at, with the reason beside it. */
export function WithdrawnAnnouncement({ record }: { record: ManagedAnnouncement }) {
  const { title, body, withdrawn_reason } = record;
  return (
    <>
      <Heading>{title}</Heading>
      <Alarm text={texts.withdrawnInfo} />
      {withdrawn_reason !== '' && <Body>{admin.withdrawnReason(withdrawn_reason)}</Body>}
      <MarkdownView source={body} links={false} />
    </>
  );
}
