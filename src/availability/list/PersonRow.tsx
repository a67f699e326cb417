import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { BlockButton } from '@/moderation/blocks/BlockButton';
import { ReportButton } from '@/moderation/report/ReportButton';
import { PersonHeader } from '@/people/avatars/PersonHeader';
import { ContactSaveButton } from '@/people/contacts/ContactSaveButton';
import { RevealPhone } from '@/people/reveal/RevealPhone';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import type { AvailablePerson } from '../records';

const texts = pl.people.row;

interface PersonRowProps {
  person: AvailablePerson;
  onBlocked: (personId: string) => void;
}

/** One available person: call them first, everything else on demand. */
export function PersonRow({ person, onBlocked }: PersonRowProps) {
  const styles = useThemedStyles(makeStyles);
  const [isUnfolded, setUnfolded] = useState(false);
  const { personId, display, tag, avatar, expiresAt } = person;
  return (
    <View style={styles.card}>
      <PersonHeader avatar={avatar} name={display}>
        <Text style={styles.name}>{display}</Text>
        <Text style={styles.small}>{texts.tag(tag)}</Text>
        <Text style={styles.text}>{texts.until(clockText(expiresAt))}</Text>
      </PersonHeader>
      <RevealPhone provider="available" target={personId} name={display} />
      <TextButton
        label={isUnfolded ? texts.less : texts.more}
        accessibilityLabel={texts.moreA11y(display)}
        expanded={isUnfolded}
        onPress={() => setUnfolded(!isUnfolded)}
      />
      {isUnfolded && (
        <>
          <ContactSaveButton
            personId={personId}
            display={display}
            tag={tag}
            source="available"
            avatar={avatar}
          />
          <ReportButton personId={personId} name={display} />
          {avatar?.kind === 'photo' && (
            <ReportButton personId={personId} subject="avatar" name={display} />
          )}
          <BlockButton
            personId={personId}
            name={display}
            onChange={(isBlocked) => {
              if (isBlocked) onBlocked(personId);
            }}
          />
        </>
      )}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, paddingBottom: spacing.sm, gap: spacing.sm, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
