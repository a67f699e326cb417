/*
 * Shows the date of a scheduled deletion and, on request, puts the PIN prompt for withdrawing it
 * where the button was. The banner itself follows the account's state: it disappears when the
 * state holds no deletion, not when the prompt closes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, strongText } from '@/frame/kit/textStyles';
import { radius, spacing, type Theme } from '@/frame/kit/theme';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountState } from '../accountState';
import { CancelDeletion } from './CancelDeletion';

interface DeletionBannerProps {
  service: AccountService;
  state: AccountState;
}

/** Tells when the account will be deleted, and lets the member keep it. */
export function DeletionBanner({ service, state: { deletion } }: DeletionBannerProps) {
  const styles = useThemedStyles(makeStyles);
  // Outlives the banner's content, because the component stays mounted while it renders nothing.
  // CancelDeletion calls onClose on success too, so a deletion scheduled later starts with the
  // button and not with an open prompt.
  const [isOpen, setOpen] = useState(false);
  // Comes after the hooks, which have to run in the same order whether or not a deletion is
  // scheduled.
  if (!deletion) return null;
  return (
    <View role="alert" style={styles.banner}>
      <Text style={styles.title}>{pl.account.deletion.banner(formatDate(deletion.dueAt))}</Text>
      <Text style={styles.text}>{pl.account.deletion.bannerHint}</Text>
      {isOpen ? (
        <CancelDeletion service={service} onClose={() => setOpen(false)} />
      ) : (
        <Button primary label={pl.account.deletion.cancelDeletion} onPress={() => setOpen(true)} />
      )}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    banner: {
      padding: spacing.lg,
      gap: spacing.md,
      borderWidth: 2,
      borderColor: colors.danger,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    title: strongText(colors, fonts),
    text: bodyText(colors, fonts),
  });
