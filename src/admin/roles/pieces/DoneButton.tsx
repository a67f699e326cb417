/*
 * Offers one button that leaves the current screen.
 */
import { useRouter } from 'expo-router';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';

/** Closes a screen whose work is done. */
export function DoneButton({ primary = true }: { primary?: boolean }) {
  const router = useRouter();
  // With nothing to go back to, as when the screen was opened directly, the admin home takes this
  // screen's place.
  const close = () => (router.canGoBack() ? router.back() : router.replace(ADMIN_HOME));
  return <Button primary={primary} label={pl.account.roles.handleCode.done} onPress={close} />;
}
