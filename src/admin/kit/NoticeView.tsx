import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Alarm } from './Alarm';
import { BackToAdmin } from './BackToAdmin';
import type { Notice } from './useWrite';

interface NoticeViewProps {
  notice: Notice | null;
  /** Left out where there is nothing to load anew. */
  onReload?: () => void;
  reloadLabel?: string;
}

/** What came of a change, and what helps now. */
export function NoticeView({
  notice,
  onReload,
  reloadLabel = pl.meetingPanel.common.reload,
}: NoticeViewProps) {
  return (
    notice && (
      <>
        <Alarm text={notice.text} polite={notice.polite} />
        {notice.offersReload && onReload && <Button label={reloadLabel} onPress={onReload} />}
        {notice.isGone && <BackToAdmin />}
      </>
    )
  );
}
