/*
 * Lays out the page of one series and day: navigation, choice of series, tools, then the reading
 * or a message that it is missing, and the notes on rights. One lookup feeds both the text on
 * screen and the speech, so what is heard matches what is read. Without a reading there is no
 * listen bar.
 */
import { useMemo } from 'react';
import { Text } from '@/device/text';
import { FormScreen } from '@/frame/kit/FormScreen';
import { useReaderStyles } from '@/frame/markdown/readerScale';
import { type MmddDay, resolveReading, toMmdd } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { ListenBar } from '../listen/ListenBar';
import { ReaderTools } from '../reader/ReaderTools';
import { makeReaderTextStyles } from '../reader/textStyles';
import { readingSpeech } from '../speech/speechText';
import { DayNavigation } from './DayNavigation';
import { MissingReading } from './MissingReading';
import { ReadingText } from './ReadingText';
import { type LoadedReadingSet, lookupDay } from './readingSet';
import { SeriesChoice } from './SeriesChoice';

const texts = pl.readings;

export function ReadingBody({ series, day }: { series: LoadedReadingSet; day: MmddDay }) {
  const styles = useReaderStyles(makeReaderTextStyles);
  const { source } = series.set;
  // For 29 February this can come back with the reading of the 28th, marked by `fromFeb28`; the
  // note then tells the reader so.
  const found = resolveReading((other) => lookupDay(series, other), day);
  const reading = found?.reading;
  const substitutionNote = found?.fromFeb28 ? texts.fromFeb28 : null;
  // The day asked for, not the one the text was found under: a bookmark made on 29 February leads
  // back to the 29th.
  const mmdd = toMmdd(day);
  const { slug, name, mode } = source;

  // Built anew only for another text: the bar takes a new record for one.
  const speech = useMemo(
    () =>
      reading
        ? readingSpeech(slug, mmdd, { ...reading, seriesName: name, substitutionNote }, mode)
        : null,
    [slug, mmdd, reading, name, substitutionNote, mode],
  );
  return (
    <FormScreen contentStyle={styles.content}>
      <Text style={styles.note}>{name}</Text>
      <DayNavigation slug={slug} day={day} />
      <SeriesChoice current={series} day={day} />
      <ReaderTools target={{ kind: 'reading', sourceSlug: slug, mmdd }}>
        {speech && <ListenBar speech={speech} />}
      </ReaderTools>
      {reading ? (
        <ReadingText reading={reading} source={source} substitutionNote={substitutionNote} />
      ) : (
        <MissingReading source={source} />
      )}
      <Text style={styles.note}>{texts.rights(source.rights_owner)}</Text>
      <Text style={styles.note}>{texts.independence}</Text>
    </FormScreen>
  );
}
