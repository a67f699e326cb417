/*
 * Offers to call a number: the label shows it as written, dialUri strips it for the link, and the
 * failure text names it.
 */
import { pl } from '@/text/pl';
import { Button } from '../kit/Button';
import { openOrExplain } from '../kit/openOrExplain';
import { dialUri } from './helpContacts';

export function CallButton({ phone }: { phone: string }) {
  return (
    <Button
      tone="help"
      label={pl.help.call(phone)}
      accessibilityLabel={pl.help.callLabel(phone)}
      onPress={() => openOrExplain(dialUri(phone), pl.help.callFailed(phone))}
    />
  );
}
