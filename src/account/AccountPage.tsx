import type { ReactNode, Ref } from 'react';
import { ScrollView } from 'react-native';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { makeStyles } from './codes/formStyles';

interface AccountPageProps {
  ref?: Ref<ScrollView>;
  children: ReactNode;
}

/** Every page of the account scrolls, and its buttons answer while the keyboard is open. */
export function AccountPage({ ref, children }: AccountPageProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <ScrollView
      ref={ref}
      style={styles.screen}
      contentContainerStyle={styles.container}
      keyboardShouldPersistTaps="handled"
    >
      {children}
    </ScrollView>
  );
}
