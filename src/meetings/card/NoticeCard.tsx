/*
 * Lays out a finished notice: the name and reason are shown as they come, while an empty note is
 * left out. The button appears only when there is a slot to move on to, and it pushes that slot's
 * card, so going back returns to this notice.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { NoticeModel } from '../favorites/noticeModel';

/** The card of a meeting that has left the directory. */
export function NoticeCard({ name, reason, note, movedToSlotId }: NoticeModel) {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {name}
      </Text>
      <Text style={styles.text}>{reason}</Text>
      {note !== '' && <Text style={styles.text}>{note}</Text>}
      {movedToSlotId !== null && (
        <Button
          primary
          label={pl.meetings.notices.seeNew}
          onPress={() => router.push(`/meetings/${movedToSlotId}`)}
        />
      )}
    </FormScreen>
  );
}
