/*
 * Shows a signed-out visitor how many people are there, with buttons to sign in or to get help at
 * once. The number is asked from the presence service each time the screen gets the focus.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Illustration } from '@/frame/kit/Illustration';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.people.signedOut;

/** Tells whoever has no account yet that somebody is there. */
export function SignedOutPeople() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  // Null and 0 are both falsy, so neither is shown as a number: both give the general text, while
  // 3 gives texts.count(3).
  const count = useCount();
  return (
    <>
      <Illustration variant="tavelin" />
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <LiveMessage kind="info" text={count ? texts.count(count) : texts.general} />
      <Button primary label={texts.signIn} onPress={() => router.push('/account/verify')} />
      <Button tone="help" label={texts.helpNow} onPress={() => router.push('/help')} />
    </>
  );
}

function useCount(): number | null {
  const [count, setCount] = useState<number | null>(null);
  useFocusEffect(
    useCallback(() => {
      // An answer that comes after the focus has gone is dropped. The last number stays in state
      // until a later focus brings another.
      let isFocused = true;
      getPresenceService()
        .count()
        .then((answer) => {
          if (isFocused) setCount(answer);
        });
      return () => {
        isFocused = false;
      };
    }, []),
  );
  return count;
}
