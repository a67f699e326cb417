import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { BlockButton } from '@/moderation/blocks/BlockButton';
import { ReportButton } from '@/moderation/report/ReportButton';
import { pl } from '@/text/pl';
import type { AvatarValue } from './avatars/avatarValue';
import { PersonHeader } from './avatars/PersonHeader';
import { ContactSaveButton } from './contacts/ContactSaveButton';
import type { ContactMethod } from './reveal/PhoneContact';
import { RevealPhone } from './reveal/RevealPhone';

const texts = pl.people.row;

interface PersonCardProps {
  person: { personId: string; display: string; tag: string; avatar?: AvatarValue };
  /** The list that the person stands in. */
  source: 'available' | 'sponsor';
  methods?: readonly ContactMethod[];
  /** Set when a report is about the person's offer rather than the person. */
  offerId?: number;
  /** Stands beside the face, below the name. */
  headline?: ReactNode;
  /** What else there is to know before calling. */
  children?: ReactNode;
  /** Further things to do, after the usual ones. */
  actions?: ReactNode;
  onBlocked: () => void;
}

/** One person of a list: call them first, everything else on demand. */
export function PersonCard({
  person,
  source,
  methods,
  offerId,
  headline,
  children,
  actions,
  onBlocked,
}: PersonCardProps) {
  const styles = useThemedStyles(makeStyles);
  const [isUnfolded, setUnfolded] = useState(false);
  const { personId, display, tag, avatar } = person;
  const offer = offerId && { subject: 'sponsor_offer' as const, subjectRef: String(offerId) };
  return (
    <View style={styles.card}>
      <PersonHeader avatar={avatar} name={display}>
        <Text style={styles.name}>{display}</Text>
        <Text style={styles.small}>{texts.tag(tag)}</Text>
        {headline}
      </PersonHeader>
      {children}
      <RevealPhone provider={source} target={personId} name={display} methods={methods} />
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
            source={source}
            avatar={avatar}
          />
          <ReportButton personId={personId} name={display} {...offer} />
          {avatar?.kind === 'photo' && (
            <ReportButton personId={personId} subject="avatar" name={display} />
          )}
          <BlockButton
            personId={personId}
            name={display}
            onChange={(isBlocked) => {
              if (isBlocked) onBlocked();
            }}
          />
          {actions}
        </>
      )}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, paddingBottom: spacing.sm, gap: spacing.sm, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
