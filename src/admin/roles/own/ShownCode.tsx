import { StyleSheet } from 'react-native';
import { Body } from '@/admin/kit/PanelTexts';
import { Text } from '@/device/text';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { groupCode, remainingText } from '../handleCodeTexts';

const { handleCode: texts } = pl.account.roles;

/** Large enough to be read from the other side of a table. */
export function ShownCode({ code, leftMs }: { code: string; leftMs: number }) {
  const styles = useThemedStyles(makeStyles);
  const grouped = groupCode(code);
  return (
    <>
      <Text
        role="heading"
        accessibilityLabel={`${texts.codeLabel}: ${grouped}`}
        style={styles.code}
      >
        {grouped}
      </Text>
      {/* The countdown stays silent: spoken every second, it would drown the code. */}
      {leftMs > 0 ? (
        <Body small>{texts.remaining(remainingText(leftMs))}</Body>
      ) : (
        <LiveMessage text={texts.expired} />
      )}
      <Body small>{texts.validity}</Body>
    </>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    code: { ...fonts.semibold, fontSize: 40, letterSpacing: 6, color: colors.text },
  });
