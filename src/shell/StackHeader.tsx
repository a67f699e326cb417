import type { NativeStackHeaderProps } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/device/fontScale';
import { Text } from '@/device/text';
import { Icon } from '@/frame/kit/Icon';
import { Pressable } from '@/frame/kit/Pressable';
import { useTheme, useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import {
  fontSizes,
  maxFontScaleBars,
  radius,
  spacing,
  type Theme,
  touchTarget,
} from '@/frame/kit/theme';
import { pl } from '@/text/pl';

/** Room for a long Polish word, and beside it for the help button on the narrowest phones. */
const TITLE_WIDTH = 120;

/** The phone's own header cuts long titles off and keeps them small however large the letters are. */
export function StackHeader({ back, navigation, options }: NativeStackHeaderProps) {
  const { colors } = useTheme();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { top } = useSafeAreaInsets();
  const titleWidth = TITLE_WIDTH * Math.min(useFontScale(), maxFontScaleBars);
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      {back && (
        <Pressable
          role="button"
          accessibilityLabel={pl.back}
          onPress={() => navigation.goBack()}
          {...touch(styles.back)}
        >
          <View style={styles.pointingBack}>
            <Icon name="strzalka" size={24} color={colors.text} />
          </View>
        </Pressable>
      )}
      <Text
        role="heading"
        aria-level={1}
        style={[styles.title, { flexBasis: titleWidth }]}
        maxFontSizeMultiplier={maxFontScaleBars}
      >
        {options.title}
      </Text>
      {options.headerRight?.({ canGoBack: back !== undefined })}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      // In large letters the button on the right goes below, so that no title is squeezed.
      flexWrap: 'wrap',
      alignItems: 'center',
      alignContent: 'center',
      justifyContent: 'flex-end',
      minHeight: touchTarget + spacing.lg,
      paddingHorizontal: spacing.xs,
      gap: spacing.xs,
      backgroundColor: colors.bg,
    },
    back: {
      width: touchTarget,
      height: touchTarget,
      borderRadius: radius.pill,
      alignItems: 'center',
      justifyContent: 'center',
    },
    pointingBack: { transform: [{ scaleX: -1 }] },
    title: {
      ...fonts.semibold,
      flexGrow: 1,
      flexShrink: 1,
      paddingVertical: spacing.sm,
      fontSize: fontSizes.title - 2,
      color: colors.text,
    },
  });
