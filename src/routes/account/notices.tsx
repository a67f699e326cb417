import { Stack } from 'expo-router';
import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <>
      <Stack.Screen options={{ title: pl.notices.title }} />
      <PlaceholderScreen title={pl.notices.title} description={pl.accounts.entryHint} />
    </>
  );
}
