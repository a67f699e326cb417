/*
 * Shows a blocked member the state of the account and a card for each decision. Appeal drafts live
 * in the service under the notice's id, so a text begun here outlasts this list. Sending goes
 * straight up through `onAppeal`.
 */
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { BlockedNotices } from '../api/noticesApi';
import { NoticeCard } from './NoticeCard';
import { makeStyles } from './noticeStyles';

interface BlockedListProps {
  service: AccountService;
  blocked: BlockedNotices;
  busy: boolean;
  onAppeal: (noticeId: number, message: string) => void;
}

export function BlockedList({ service, blocked, busy, onAppeal }: BlockedListProps) {
  // Holds while the list is mounted, which in BlockedNoticesView is only once `blocked` has been
  // filled.
  usePrivateScreen();
  const styles = useThemedStyles(makeStyles);
  // Both flags can be true, and then both lines show. Each card gets `frozen || banned`, so with a
  // ban left over, a reversed freeze isn't announced as lifted.
  const { notices, frozen, banned } = blocked;
  const texts = pl.notices;
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {texts.title}
      </Text>
      {frozen && <Text style={styles.strong}>{texts.blocked.frozen}</Text>}
      {banned && <Text style={styles.strong}>{texts.blocked.banned}</Text>}
      <Text style={styles.text}>{notices.length > 0 ? texts.intro : texts.emptyBlocked}</Text>
      {notices.map((notice) => (
        <NoticeCard
          key={notice.id}
          notice={notice}
          busy={busy}
          onAppeal={onAppeal}
          stillFrozen={frozen || banned}
          draft={service.appealDraft(notice.id)}
          onDraftChange={(id, text) => service.setAppealDraft(id, text)}
        />
      ))}
    </>
  );
}
