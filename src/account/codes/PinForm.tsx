import type { ReactNode } from 'react';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import type { Message } from '@/frame/kit/message';
import { PIN_MIN_LENGTH, PinInput } from '@/frame/kit/PinInput';
import { FormIntro } from './FormIntro';

interface PinFormProps {
  title?: string;
  body: string;
  label: string;
  pin: string;
  onPinChange: (pin: string) => void;
  /** What came of the last try. */
  message: Message | null;
  submit: string;
  onSubmit: () => void;
  busy: boolean;
  /** False for what nobody should press lightly. */
  primary?: boolean;
  /** Shown above the field. */
  children?: ReactNode;
}

/** Asks for the PIN that the account already has. */
export function PinForm({
  title,
  body,
  label,
  pin,
  onPinChange,
  message,
  submit,
  onSubmit,
  busy,
  primary = true,
  children,
}: PinFormProps) {
  const isReady = !busy && pin.length >= PIN_MIN_LENGTH;
  return (
    <>
      <FormIntro title={title} body={body} />
      {children}
      <PinInput
        label={label}
        value={pin}
        onChange={onPinChange}
        onSubmit={() => isReady && onSubmit()}
      />
      <LiveMessage {...message} />
      <Button primary={primary} label={submit} busy={busy} disabled={!isReady} onPress={onSubmit} />
    </>
  );
}
