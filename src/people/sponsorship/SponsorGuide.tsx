/*
 * Looks for one article in the reading materials and links to it, or else offers a short built-in
 * text that unfolds under a button. The choice is made again at each render, so the link takes
 * over once the content is ready.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { type ContentView, useContentView } from '@/reading/materials/useContentView';
import { pl } from '@/text/pl';

const texts = pl.sponsorship.guide;

/**
 * Both values must equal the slugs in the materials. If either doesn't match, no error shows: the
 * built-in text simply stays.
 */
const GUIDE_CATEGORY = 'dla-nowych';
const GUIDE_ARTICLE = 'jak-poprosic-o-sponsorowanie';

/** How to ask somebody: the materials tell more than the few words that the app always has. */
export function SponsorGuide() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const [isOpen, setOpen] = useState(false);
  const article = guideIn(useContentView());
  if (article) {
    return (
      <TextButton
        role="link"
        label={texts.button}
        onPress={() => router.push(`/materials/article/${article.id}`)}
      />
    );
  }
  return (
    <>
      <TextButton
        label={isOpen ? texts.hide : texts.button}
        expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && <Text style={styles.text}>{texts.fallback}</Text>}
    </>
  );
}

function guideIn(content: ContentView) {
  // Content that isn't ready counts as no article, so the guide is of use meanwhile.
  if (content.kind !== 'ready') return undefined;
  const { categories, articlesByCategory } = content.index;
  const category = categories.find(({ slug }) => slug === GUIDE_CATEGORY);
  return (
    category && articlesByCategory.get(category.id)?.find(({ slug }) => slug === GUIDE_ARTICLE)
  );
}
