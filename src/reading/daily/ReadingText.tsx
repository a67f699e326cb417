/*
 * Shows a reading under its title, with the note on a substituted day, the subtitle, and a link to
 * the reading's own address. How much of the text appears depends on the mode of the series, which
 * `Content` turns into the whole body, a summary or just a note.
 */
import { Text } from '@/device/text';
import { LinkText } from '@/frame/kit/LinkText';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import { makeReaderTextStyles } from '../reader/textStyles';
import type { DailyReading, ReadingSet } from './readingSet';

const texts = pl.readings;

interface ReadingTextProps {
  reading: DailyReading;
  source: ReadingSet['source'];
  /** Says that the reading stands in for another day's. */
  substitutionNote: string | null;
}

export function ReadingText({ reading, source, substitutionNote }: ReadingTextProps) {
  const styles = useReaderStyles(makeReaderTextStyles);
  const { title, subtitle, source_url: address } = reading;
  return (
    <>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {substitutionNote && <Text style={styles.note}>{substitutionNote}</Text>}
      {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      <Content reading={reading} mode={source.mode} />
      <LinkText
        style={styles.source}
        accessibilityLabel={texts.readAtSourceA11y(source.name)}
        onPress={() => openOrExplain(address, texts.openFailed(address))}
      >
        {texts.sourceLine(source.name, address)}
      </LinkText>
    </>
  );
}

/**
 * The switch has a case for each mode, and the return type relies on that: a new mode needs its
 * own case here.
 */
function Content({ reading, mode }: { reading: DailyReading; mode: ReadingSet['source']['mode'] }) {
  const styles = useReaderStyles(makeReaderTextStyles);
  switch (mode) {
    case 'full':
      // A reading without a body gives an empty view, not an error.
      return <MarkdownView source={reading.body ?? ''} />;
    case 'excerpt':
      // An empty summary becomes null by the ternary; `&&` would leave a bare empty string outside
      // a `Text`. The note stands in either case.
      return (
        <>
          {reading.summary ? <Text style={styles.text}>{reading.summary}</Text> : null}
          <Text style={styles.note}>{texts.excerptNote}</Text>
        </>
      );
    case 'link_only':
      return <Text style={styles.note}>{texts.linkOnlyNote}</Text>;
  }
}
