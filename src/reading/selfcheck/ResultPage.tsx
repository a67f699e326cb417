/*
 * Shows the outcome of a finished self-check: the count of yes answers, the closing text, ways to
 * find help, the source, and buttons to start again or leave. It judges nothing itself, since the
 * count and the need for help arrive as props. The crisis block stands above the title, so help
 * comes before the count.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { ContactCard } from '@/frame/help/ContactCard';
import { helpContacts } from '@/frame/help/helpContacts';
import { NearestMeetingButton } from '@/frame/help/NearestMeetingButton';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { pl } from '@/text/pl';
import { SourceFooter } from '../article/SourceFooter';
import type { ContentSource } from '../materials/contentSet';
import { makePageStyles } from '../pageStyles';
import { CrisisBlock } from './CrisisBlock';

const texts = pl.selfcheck.result;

interface ResultPageProps {
  yesCount: number;
  total: number;
  /**
   * True as soon as one crisis question was answered with yes, however low the count is.
   */
  needsHelp: boolean;
  /**
   * Markdown; empty when nothing follows the last question, and then no view is rendered for it.
   */
  closing: string;
  source: ContentSource;
  link: string;
  onAgain: () => void;
}

export function ResultPage(props: ResultPageProps) {
  const { yesCount, total, needsHelp, closing, source, link, onAgain } = props;
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  // A screen opened directly has no earlier one to return to, so the materials take its place.
  // `replace` is used so that going back from there doesn't lead to the result again.
  const close = () => (router.canGoBack() ? router.back() : router.replace('/materials'));
  return (
    <FormScreen>
      <CrisisBlock visible={needsHelp} />
      <Text role="heading" style={styles.title}>
        {texts.title}
      </Text>
      <Text style={styles.heading}>{texts.count(yesCount, total)}</Text>
      {closing !== '' && <MarkdownView source={closing} />}
      <Text style={styles.text}>{texts.notDiagnosis}</Text>
      <WaysOn />
      <SourceFooter source={source} link={link} primary={false} />
      <Button label={texts.again} onPress={onAgain} />
      <Button primary label={texts.close} onPress={close} />
    </FormScreen>
  );
}

/**
 * Shown whatever the answers were, also after no yes at all. Contacts marked as emergency are
 * filtered out of these cards, and the help button leads on to the help screen.
 */
function WaysOn() {
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {texts.nextTitle}
      </Text>
      <NearestMeetingButton label={texts.findMeeting} />
      <Button label={pl.help.button} onPress={() => router.push('/help')} />
      {helpContacts
        .filter(({ emergency }) => !emergency)
        .map((contact) => (
          <ContactCard key={contact.id} contact={contact} />
        ))}
    </>
  );
}
