/*
 * Folds the meeting setting, the push toggle and the schedule entry behind one button, showing
 * just those that are available. AvailabilityCard unmounts it while a sheet is open, so it comes
 * back folded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { TextButton } from '@/frame/kit/TextButton';
import { spacing } from '@/frame/kit/theme';
import { NeedTalkPushToggle } from '@/push/NeedTalkPushToggle';
import { usePushAvailable } from '@/push/usePushAvailable';
import { pl } from '@/text/pl';
import { PresenceScheduleEntry } from '../schedule/PresenceScheduleEntry';
import { MeetingSetting } from './MeetingSetting';

interface CardSettingsProps {
  takesMeetingsIntoAccount: boolean;
  /**
   * The caller has already narrowed this: it is false while the member's own state is in doubt,
   * even if schedules are available.
   */
  hasSchedule: boolean;
}

/** Folded away: most people come for the list below, and see it at once. */
export function CardSettings({ takesMeetingsIntoAccount, hasSchedule }: CardSettingsProps) {
  const [isUnfolded, setUnfolded] = useState(false);
  const hasMeetings = useModuleAvailable('meetings');
  const hasNeedTalkPush = usePushAvailable().needTalk;
  // Without this the button would unfold to nothing. It has to stay below the hooks, which must
  // run in the same order on each render.
  if (!hasMeetings && !hasNeedTalkPush && !hasSchedule) return null;
  return (
    <View style={styles.settings}>
      <TextButton
        label={pl.settings.title}
        expanded={isUnfolded}
        onPress={() => setUnfolded(!isUnfolded)}
      />
      {isUnfolded && (
        <>
          {hasMeetings && <MeetingSetting isOn={takesMeetingsIntoAccount} />}
          {hasNeedTalkPush && <NeedTalkPushToggle />}
          {hasSchedule && <PresenceScheduleEntry />}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ settings: { gap: spacing.md } });
