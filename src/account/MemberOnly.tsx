import { useRouter } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { pl } from '@/text/pl';
import { MemberScreens } from './MemberScreens';
import { useAccount } from './useAccount';

interface MemberOnlyProps {
  /** Stands in the screen's place while nobody is signed in. */
  signedOutText: string;
  children: ReactNode;
}

/**
 * A screen of whoever is signed in. When the session ends, nothing of it stays in view; what was
 * typed there waits unseen for the same member.
 */
export function MemberOnly({ signedOutText, children }: MemberOnlyProps) {
  const router = useRouter();
  const { status, clearing } = useAccount().state;
  const isSignedOut = status === 'signed-out';
  const [hadMember, setHadMember] = useState(false);
  if (status === 'signed-in' && !hadMember) setHadMember(true);
  // A clear of the private data takes what is typed along.
  if (isSignedOut && clearing && hadMember) setHadMember(false);
  return (
    <>
      {isSignedOut && (
        <ScreenMessage>
          <LiveMessage text={signedOutText} />
          <Button
            primary
            label={pl.common.goToAccount}
            onPress={() => router.push('/account/verify')}
          />
        </ScreenMessage>
      )}
      {hadMember && (
        <View style={isSignedOut ? layout.unseen : layout.screen}>
          <MemberScreens>{children}</MemberScreens>
        </View>
      )}
    </>
  );
}

const layout = StyleSheet.create({ screen: { flex: 1 }, unseen: { display: 'none' } });
