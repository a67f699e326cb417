/*
 * Shows the app's version, its statements about itself, a mail contact and links to the legal
 * documents. Each link goes through one local opener, which hands the address to another app and,
 * if that fails, puts a text with the address into the live message at the end of the screen.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { otherApps } from '@/device/otherApps';
import { Text } from '@/device/text';
import { legal } from '@/frame/config/legal';
import { getAppVersion } from '@/frame/config/version';
import { FormScreen } from '@/frame/kit/FormScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

/**
 * The address serves as the React key, so no two entries may share one. "as const" keeps each
 * entry a pair, which lets the list be taken apart into label and address.
 */
const documents = [
  [pl.about.privacy, legal.privacyUrl],
  [pl.about.terms, legal.termsUrl],
  [pl.about.deleteAccount, legal.deleteAccountUrl],
] as const;

export function AboutScreen() {
  const styles = useThemedStyles(makeStyles);
  const [failure, setFailure] = useState('');
  // May be null; the line with the version is then left out.
  const version = getAppVersion();

  // The two addresses differ only for mail: the target carries the "mailto:" prefix, while the
  // failure text names the bare address, which a person can copy by hand. A document passes one
  // argument and is shown as it is opened.
  const open = (target: string, shownAddress = target) => {
    // Emptied before each try, so that an old failure does not stand beside a link that now opens,
    // and so that a second failure with the same text is a change again.
    setFailure('');
    // Caught here because onPress does nothing with a promise; a rejection would otherwise go
    // unhandled and the member would see nothing happen.
    otherApps.open(target).catch(() => setFailure(pl.about.linkError(shownAddress)));
  };
  return (
    <FormScreen contentStyle={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        {pl.about.title}
      </Text>
      {version && <Text style={styles.small}>{pl.about.version(version)}</Text>}
      <Text style={styles.strong}>{pl.about.independence}</Text>
      <Text style={styles.text}>{pl.about.independenceMore}</Text>
      <Text style={styles.text}>{pl.about.creator}</Text>
      <Text style={styles.small}>{pl.about.creatorMore}</Text>
      <Text accessibilityRole="header" style={styles.heading}>
        {pl.about.contactHeading}
      </Text>
      <Text style={styles.text}>{pl.about.contactBody}</Text>
      <TextButton
        role="link"
        label={pl.about.contactButton}
        accessibilityHint={pl.about.contactHint}
        onPress={() => open(`mailto:${legal.contactEmail}`, legal.contactEmail)}
      />
      <Text accessibilityRole="header" style={styles.heading}>
        {pl.about.docsHeading}
      </Text>
      {documents.map(([label, address]) => (
        <TextButton
          key={address}
          role="link"
          label={label}
          accessibilityHint={pl.about.linkHint}
          onPress={() => open(address)}
        />
      ))}
      <LiveMessage text={failure} />
    </FormScreen>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    content: { gap: spacing.md },
    title: { ...fonts.bold, fontSize: fontSizes.heading, color: colors.text },
    heading: {
      ...fonts.semibold,
      fontSize: fontSizes.title,
      color: colors.text,
      marginTop: spacing.md,
    },
    strong: strongText(colors, fonts),
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
