/*
 * Mounts the self-check for an article, addressed by the article's own id.
 */
import { SelfcheckScreen } from '@/reading/selfcheck/SelfcheckScreen';

export default function Route() {
  return <SelfcheckScreen />;
}
