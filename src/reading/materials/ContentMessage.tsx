/*
 * Chooses between a loading line and an offline picture with a retry button, going by the kind of
 * the view. The view also brings the retry function and tells whether a retry is under way.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Illustration } from '@/frame/kit/Illustration';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { makePageStyles } from '../pageStyles';
import type { ContentView } from './useContentView';

/** Stands in for the materials until there are any. */
export function ContentMessage({ view }: { view: ContentView }) {
  const styles = useThemedStyles(makePageStyles);
  // Every kind other than 'empty' ends here; past this line the type is narrowed, so `refreshing`
  // and `retry` can be read.
  if (view.kind !== 'empty') return <Text style={styles.text}>{pl.content.loading}</Text>;
  return (
    <>
      <Illustration variant="offline" />
      <Text style={styles.text}>{pl.content.noData}</Text>
      <Button
        primary
        label={view.refreshing ? pl.content.retrying : pl.content.retry}
        disabled={view.refreshing}
        onPress={view.retry}
      />
    </>
  );
}
