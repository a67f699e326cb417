import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { spacing } from '@/frame/kit/theme';
import { scaled, useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import { BookmarkButton } from '../bookmarks/BookmarkButton';
import type { BookmarkTarget } from '../bookmarks/bookmarks';
import { ReaderPanel } from './ReaderPanel';

interface ReaderToolsProps {
  /** The text that the bookmark keeps. */
  target: BookmarkTarget;
  /** The bar that reads the text aloud, where it can be. */
  children?: ReactNode;
}

/** What a member can do with a text, above the text itself. */
export function ReaderTools({ target, children }: ReaderToolsProps) {
  const styles = useReaderStyles(makeStyles);
  const [isPanelOpen, setPanelOpen] = useState(false);
  return (
    <>
      <View style={styles.actions}>
        <Button
          icon="tekst"
          label={pl.content.reader.open}
          onPress={() => setPanelOpen((isOpen) => !isOpen)}
        />
        <BookmarkButton target={target} />
      </View>
      {children}
      {isPanelOpen && <ReaderPanel onClose={() => setPanelOpen(false)} />}
    </>
  );
}

const makeStyles = (_: unknown, scale: number) =>
  StyleSheet.create({ actions: { gap: scaled(spacing.sm, scale) } });
