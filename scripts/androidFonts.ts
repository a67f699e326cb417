import { fontFamilies } from '../src/frame/kit/theme';

/**
 * The app's font, built into the Android app: there at the first frame, and slanted by the phone
 * where a text is in italics. A font that is loaded later gives way to the phone's own there.
 */
export const androidFonts = Object.values(fontFamilies).map((fontFamily) => {
  const cut = fontFamily.split('_').at(-1) ?? '';
  const path = `@expo-google-fonts/atkinson-hyperlegible-next/${cut}/${fontFamily}.ttf`;
  return { fontFamily, fontDefinitions: [{ path, weight: Number.parseInt(cut, 10) }] };
});
