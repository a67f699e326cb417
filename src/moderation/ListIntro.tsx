/*
 * Heads a list with its title and introduction, then tells whether it is loading, has failed or is
 * empty. The items themselves are left to the caller.
 */
import type { ReactNode } from 'react';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { ModerationError } from './ModerationError';
import type { ModerationFailure } from './moderationFailure';

/**
 * Null `data` means not loaded yet, while an empty array means loaded with nothing in it. A
 * failure hides the loading text but not the empty one, so an empty list whose refresh failed
 * shows both.
 */
interface ListIntroProps {
  texts: { title: string; intro: string; loading: string; empty: string };
  list: { data: readonly unknown[] | null; failure: ModerationFailure | null };
  /** News about the list, shown above its failure. */
  children?: ReactNode;
}

/** What a list is, and how far it has come. */
export function ListIntro({ texts, list: { data: items, failure }, children }: ListIntroProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{texts.intro}</Text>
      {children}
      <ModerationError reason={failure} />
      <LiveMessage kind="progress" text={items === null && !failure ? texts.loading : null} />
      {items?.length === 0 && <Text style={styles.text}>{texts.empty}</Text>}
    </>
  );
}
