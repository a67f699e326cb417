import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import type { LauncherIconChoice } from '@/device/launcherIcon.contract';
import { progress } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { pl } from '@/text/pl';
import { LauncherIconControl } from './LauncherIconControl';

/** The launcher icon as the screen shows it, read again at every return to the screen or the app. */
export function useLauncherIcon() {
  const [control] = useState(() => new LauncherIconControl());
  const state = useSnapshot(control);
  const { isBusy, message, say, run } = useAction();

  const refresh = useCallback(() => {
    control.refresh().then((wasChangedElsewhere) => {
      // What was said of the last change no longer holds.
      if (wasChangedElsewhere) say(null);
    });
  }, [control, say]);
  useFocusEffect(refresh);
  useEffect(() => onForeground(refresh), [refresh]);

  const change = (target: LauncherIconChoice) =>
    run(async () => {
      say(progress(pl.launcherIcon.working));
      say(await control.change(target));
    });
  return { state, isBusy, message, change };
}
