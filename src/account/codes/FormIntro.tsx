import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';

/** What a form is for: a heading and, where it needs one, an explanation. */
export function FormIntro({ title, body }: { title?: string; body?: string }) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      {title && (
        <Text accessibilityRole="header" style={styles.heading}>
          {title}
        </Text>
      )}
      {body && <Text style={styles.text}>{body}</Text>}
    </>
  );
}
