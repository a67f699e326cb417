import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Alarm } from './Alarm';
import { BackToAdmin } from './BackToAdmin';
import type { Notice } from './useWrite';

interface NoticeViewProps {
  notice: Notice | null;
  onReload?: () => void;
}

/** What came of a change, and what helps now. */
export function NoticeView({ notice, onReload }: NoticeViewProps) {
  return (
    notice && (
      <>
        <Alarm text={notice.text} polite={notice.polite} />
        {notice.offersReload && onReload && (
          <Button label={pl.meetingPanel.common.reload} onPress={onReload} />
        )}
        {notice.isGone && <BackToAdmin />}
      </>
    )
  );
}
