import type { ReactNode } from 'react';
import { pl } from '@/text/pl';
import { LoadFailure, RefreshFailure } from './LoadFailure';
import { Body } from './PanelTexts';
import type { FocusLoad } from './useFocusLoad';

interface LoadedDataProps<Data> {
  load: FocusLoad<Data>;
  goneText?: string;
  children: (data: Data) => ReactNode;
}

/** What a screen has loaded; until then how far it is, and later whether a refresh has failed. */
export function LoadedData<Data>({ load, goneText, children }: LoadedDataProps<Data>) {
  const { state, failure, reload, refresh } = load;
  if (state.kind === 'loading') return <Body>{pl.meetingPanel.common.loading}</Body>;
  if (state.kind === 'failed')
    return <LoadFailure reason={state.reason} onRetry={reload} goneText={goneText} />;
  return (
    <>
      <RefreshFailure reason={failure} onRetry={refresh} goneText={goneText} />
      {children(state.data)}
    </>
  );
}
