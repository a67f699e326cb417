/*
 * Shows a button that blocks one person or takes the block back, and renders nothing unless
 * moderation is available and the member is signed in. A press passes a guard ref and reaches the
 * change routine, which asks for confirmation before a block, makes sure the same account is still
 * current, calls the moderation service and shows the outcome under the button. The routine keeps
 * running after the button has left the screen, so a failure is then told in an alert as well.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useAccount } from '@/account/useAccount';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getModerationService } from '@/services';
import { pl } from '@/text/pl';
import { ModerationError } from '../ModerationError';
import { failureText, type ModerationFailure } from '../moderationFailure';
import { useModerationAvailable } from '../useModerationAvailable';

const texts = pl.moderation.block;

interface BlockButtonProps {
  personId: string;
  /** For screen readers. */
  name?: string;
  initiallyBlocked?: boolean;
  label?: string;
  /** Lists drop who has just been blocked. */
  onChange?: (blocked: boolean) => void;
}

/**
 * Blocks a person, or takes that back. A list may drop the person's row while the question is open:
 * what the member has confirmed is done all the same. In lists the row's key is the person.
 */
export function BlockButton(props: BlockButtonProps) {
  const isAvailable = useModerationAvailable();
  const { state } = useAccount();
  if (!isAvailable || state.status !== 'signed-in') return null;
  return <BlockControl {...props} />;
}

function BlockControl({
  personId,
  name,
  initiallyBlocked = false,
  label = texts.block,
  onChange,
}: BlockButtonProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { service: account } = useAccount();
  const [isBlocked, setBlocked] = useState(initiallyBlocked);
  const [isBusy, setBusy] = useState(false);
  const [failure, setFailure] = useState<ModerationFailure | null>(null);
  const [status, setStatus] = useState<string | null>(null);
  // Held in a ref so that a second press sees it before any new render. The busy state can't stand
  // in for it, because it turns true only once the question has been answered.
  const isAsked = useRef(false);
  const isShown = useIsShown();

  const change = async (blocks: boolean) => {
    // Read before the question opens, to be compared with the account that is current once it
    // closes.
    const member = account.currentAccountId();
    if (blocks && !(await confirmBlock())) return;
    // The member may sign out or change accounts while the question is open. Without this check
    // the block would be made for an account whose owner never confirmed it.
    if (account.currentAccountId() !== member) return;
    setBusy(true);
    setFailure(null);
    setStatus(null);
    const { block, unblock } = getModerationService();
    const result = await (blocks ? block(personId) : unblock(personId));
    setBusy(false);
    if (result.kind === 'failed') {
      setFailure(result.reason);
      // With the row gone, the message below the button has no place to appear.
      if (!isShown.current) showAlert(failureText(result.reason));
      return;
    }
    // Flipped only after success, so a failed call leaves the label and the next press as they
    // were.
    setBlocked(blocks);
    setStatus(blocks ? texts.blocked : texts.unblocked);
    onChange?.(blocks);
  };
  const press = () => {
    if (isAsked.current) return;
    isAsked.current = true;
    // The guard is released however the change ends, also when the question is declined or the
    // account has changed. Otherwise the button would stay dead.
    change(!isBlocked).finally(() => {
      isAsked.current = false;
    });
  };

  const shownLabel = isBlocked ? texts.unblock : label;
  const spoken = isBlocked ? texts.unblockA11y : texts.blockA11y;
  return (
    <View>
      <Button
        label={shownLabel}
        accessibilityLabel={name ? spoken(name) : shownLabel}
        busy={isBusy}
        onPress={press}
      />
      <LiveMessage kind="info" style={styles.small} text={status} />
      <ModerationError reason={failure} />
    </View>
  );
}

const confirmBlock = () => confirmAction(texts.confirmTitle, texts.confirmBody, texts.confirmYes);

function useIsShown() {
  const isShown = useRef(true);
  useEffect(() => {
    // React's Strict Mode runs the cleanup and then the effect again on the same mount. Without
    // this line the ref would stay false there.
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
