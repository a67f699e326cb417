import { StyleSheet } from 'react-native';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, type Theme } from '@/frame/kit/theme';

/** For the lists and messages around the texts; the texts themselves follow the reader's size. */
export const makePageStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    title: { ...fonts.semibold, fontSize: fontSizes.heading, color: colors.text },
    heading: { ...fonts.semibold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    note: smallText(colors, fonts),
  });
