/*
 * Shows a revealed number as selectable text, followed by buttons for calling, texting and
 * WhatsApp. A button appears when its method is asked for and a link can be made from the number.
 * Calls take a longer path than the other two: once the link has opened, the call is noted under
 * the dialer, the same object through which this component gets its notice.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { openedOrExplained, openOrExplain } from '@/frame/kit/openOrExplain';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { smsUrl, telUrl, whatsappUrl } from './contactLinks';
import { notePersonDialed, useDialNotice } from './personDials';

export type ContactMethod = 'call' | 'sms' | 'whatsapp';

interface PhoneContactProps {
  /**
   * Should come trimmed, as RevealPhone passes it: a space at either end would count as a place to
   * break the line and switch off the one-line fitting.
   */
  phone: string;
  methods: readonly ContactMethod[];
  /** Stands for the control that showed the number, when a call is reported. */
  dialer: object;
}

/** A shown number with a button for each way to use it that its form allows. */
export function PhoneContact({ phone, methods, dialer }: PhoneContactProps) {
  const styles = useThemedStyles(makeStyles);
  // The hook may give no component, so the result is tested before it is drawn. RevealPhone keeps
  // one dialer object in its state, so it stays the same between renders.
  const DialNotice = useDialNotice(dialer);

  // Null has two causes, a method that wasn't asked for and a number that the link maker turns
  // down; either way the button is left out.
  const linkFor = (method: ContactMethod, makeLink: (phone: string) => string | null) =>
    methods.includes(method) ? makeLink(phone) : null;
  const tel = linkFor('call', telUrl);
  const sms = linkFor('sms', smsUrl);
  const whatsapp = linkFor('whatsapp', whatsappUrl);

  const call = async (link: string) => {
    // The call is noted after the link has opened, so an attempt that ended in an explanation
    // leaves no trace.
    if (await openedOrExplained(link, pl.help.callFailed(phone))) notePersonDialed(dialer);
  };

  return (
    <>
      <Text
        selectable
        {...(!/\s/.test(phone) && inOneLine)}
        accessibilityLabel={`${pl.reveal.phoneLabel}: ${phone}`}
        style={styles.phone}
      >
        {phone}
      </Text>
      {tel && (
        <Button
          primary
          label={pl.reveal.call}
          accessibilityLabel={pl.reveal.callA11y(phone)}
          onPress={() => call(tel)}
        />
      )}
      {sms && (
        <Button
          label={pl.reveal.sms}
          accessibilityLabel={pl.reveal.smsA11y(phone)}
          onPress={() => openOrExplain(sms, pl.reveal.smsFailed(phone))}
        />
      )}
      {whatsapp && (
        <Button
          label={pl.reveal.whatsapp}
          accessibilityLabel={pl.reveal.whatsappA11y(phone)}
          onPress={() => openOrExplain(whatsapp, pl.reveal.whatsappFailed(phone))}
        />
      )}
      {DialNotice && <DialNotice />}
    </>
  );
}

/** A number without spaces would break between any two of its digits. */
const inOneLine = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.5 };

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    phone: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
  });
