/*
 * Reads the public 'content' set from the content service and, once it is ready, adds its index.
 */
import { usePublicSetView } from '@/frame/storage/publicSet/usePublicSetView';
import { getContentService } from '@/services';
import { contentIndexOf } from './contentIndex';

export type ContentView = ReturnType<typeof useContentView>;

/** What every screen about the materials starts from. */
export function useContentView() {
  const view = usePublicSetView(getContentService(), 'content');
  // The other kinds pass through unchanged, so callers must check for 'ready' before they use
  // `index`.
  return view.kind === 'ready' ? { ...view, index: contentIndexOf(view.stored.set) } : view;
}
