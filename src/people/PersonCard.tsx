import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { AvatarValue } from './avatars/avatarValue';
import { PersonHeader } from './avatars/PersonHeader';
import { ContactSaveButton } from './contacts/ContactSaveButton';
import { MoreActions } from './MoreActions';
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
  const { personId, display, tag, avatar } = person;
  return (
    <View style={styles.card}>
      <PersonHeader avatar={avatar} name={display}>
        <Text style={styles.name}>{display}</Text>
        <Text style={styles.small}>{texts.tag(tag)}</Text>
        {headline}
      </PersonHeader>
      {children}
      <RevealPhone provider={source} target={personId} name={display} methods={methods} />
      <MoreActions
        person={person}
        offerId={offerId}
        onBlocked={onBlocked}
        first={
          <ContactSaveButton
            personId={personId}
            display={display}
            tag={tag}
            source={source}
            avatar={avatar}
          />
        }
        last={actions}
      />
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, paddingBottom: spacing.sm, gap: spacing.sm, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
