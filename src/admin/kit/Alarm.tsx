import type { FieldErrors } from '@/api/reply';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { readFailureText } from './failureTexts';
import { useAnnouncedFailures } from './RefreshScope';

interface AlarmProps {
  text: string | null;
  polite?: boolean;
}

/** Speaks up, unless the screen has said the same about its refresh a moment ago. */
export function Alarm({ text, polite = false }: AlarmProps) {
  const wasSaid = useAnnouncedFailures().some((reason) => readFailureText(reason) === text);
  return (
    <LiveMessage
      text={text}
      kind={polite ? 'info' : 'error'}
      assertive={!polite}
      silent={wasSaid}
    />
  );
}

interface OtherErrorsProps {
  errors: FieldErrors;
  /** The fields that show their messages themselves. */
  known: readonly string[];
}

/** What the server says about anything without a field of its own, so that no message is lost. */
export function OtherErrors({ errors, known }: OtherErrorsProps) {
  const others = Object.entries(errors).filter(([field]) => !known.includes(field));
  return <Alarm text={others.flatMap(([, messages]) => messages).join(' ')} />;
}
