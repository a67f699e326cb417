import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { ListenService } from './ListenService';

const texts = pl.listen;

/** The way to the phone's own settings, where a Polish voice can be downloaded. */
export function VoiceSettings({ service }: { service: ListenService }) {
  const [isFailed, setFailed] = useState(false);
  const open = async () => setFailed(!(await service.openVoiceSettings()));
  return (
    <>
      <Button label={texts.voiceSettings} onPress={open} />
      {isFailed && <LiveMessage kind="info" text={texts.voiceSettingsFailed} />}
    </>
  );
}
