import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { useReveal } from '@/frame/kit/reveal';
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
  const reveal = useReveal();
  const view = useRef<View>(null);
  // It often stands below the last button, where nobody would see it come.
  useEffect(() => {
    if (notice && view.current) reveal(view.current);
  }, [notice, reveal]);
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
