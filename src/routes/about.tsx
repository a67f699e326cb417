/*
 * Sets the header title from the Polish texts, then shows the about screen beneath it.
 */
import { Stack } from 'expo-router';
import { AboutScreen } from '@/shell/about/AboutScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <>
      <Stack.Screen options={{ title: pl.about.title }} />
      <AboutScreen />
    </>
  );
}
