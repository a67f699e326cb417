/*
 * Shows a heading that the reading is missing and a button that opens the page of the series. The
 * address comes from the source, as there is no reading to take one from, and is also named in the
 * text for a failed opening.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import { makeReaderTextStyles } from '../reader/textStyles';
import type { ReadingSet } from './readingSet';

const texts = pl.readings;

/** A day for which the series has nothing; its own page may know more. */
export function MissingReading({ source: { name, link } }: { source: ReadingSet['source'] }) {
  const styles = useReaderStyles(makeReaderTextStyles);
  return (
    <>
      <Text role="heading" style={styles.title}>
        {texts.missing}
      </Text>
      <Button
        role="link"
        label={texts.missingSource}
        accessibilityLabel={texts.missingSourceA11y(name)}
        onPress={() => openOrExplain(link, texts.openFailed(link))}
      />
    </>
  );
}
