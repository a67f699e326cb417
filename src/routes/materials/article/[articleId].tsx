/*
 * Mounts the article reader; `articleId` stays in the address, not in props.
 */
import { ArticleScreen } from '@/reading/article/ArticleScreen';

export default function Route() {
  return <ArticleScreen />;
}
