/*
 * Shows the outcome of a write together with the steps that fit it: the notice's own flags decide
 * whether a reload button or the way back to the hub follows the text.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { useRevealed } from '@/frame/kit/reveal';
import { spacing } from '@/frame/kit/theme';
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
  // Called before the null check, since hooks must run on every render, also while there is no
  // notice.
  const view = useRevealed(notice);
  return (
    notice && (
      <View ref={view} style={layout.notice}>
        <Alarm text={notice.text} polite={notice.polite} />
        {notice.offersReload && onReload && <Button label={reloadLabel} onPress={onReload} />}
        {notice.isGone && <BackToAdmin />}
      </View>
    )
  );
}

const layout = StyleSheet.create({ notice: { gap: spacing.lg } });
