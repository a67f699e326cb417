/*
 * Draws one form for whichever change of the lock is named, with the fields, texts and saving step
 * taken from the table of changes. A submit first checks a new code on the spot and only then runs
 * the save through the action it was given. Success closes the form, while a refusal keeps it open
 * with a message.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { progress, success } from '@/frame/kit/message';
import { PIN_MIN_LENGTH, PinInput } from '@/frame/kit/PinInput';
import type { Action } from '@/frame/kit/useAction';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import type { LockTimeout } from '../lockTimeout';
import {
  answerProblem,
  isDone,
  type LockChangeName,
  lockChanges,
  newCodeProblem,
  type TypedCodes,
} from './lockChanges';

const LABELS: Record<keyof TypedCodes, string> = {
  current: pl.appLock.currentCodeLabel,
  next: pl.appLock.newCodeLabel,
  repeated: pl.appLock.repeatLabel,
};

interface LockChangeFormProps {
  name: LockChangeName;
  timeout: LockTimeout;
  /**
   * Comes from outside, so what is said after the form has closed isn't lost with the form's own
   * state.
   */
  action: Action;
  onClose: () => void;
}

/** Asks for the codes that a change of the lock needs. */
export function LockChangeForm({ name, timeout, action, onClose }: LockChangeFormProps) {
  const { asksFor, button, done, save } = lockChanges[name];
  const { isBusy, message, say, run } = action;
  // Holds all three codes whatever the change; those not asked for stay empty.
  const [codes, setCodes] = useState<TypedCodes>({ current: '', next: '', repeated: '' });
  const isReady = !isBusy && asksFor.every((code) => codes[code].length >= PIN_MIN_LENGTH);

  const saveChange = async () => {
    say(progress(pl.appLock.saving));
    const lock = getAppLockService();
    const answer = await save(lock, codes, timeout);
    if (isDone(answer)) {
      // Closing comes before the message, so that nothing done on closing can wipe out the news of
      // success.
      onClose();
      return say(success(done));
    }
    // An object of another kind than 'biometric' is about the code: 'wrong', 'wait' or 'failed'.
    // Then only the current code is emptied, and a new one needn't be typed again. The plain
    // string 'failed' leaves all the fields as they are.
    const isRefusedCode = typeof answer === 'object' && answer.kind !== 'biometric';
    if (isRefusedCode) setCodes((typed) => ({ ...typed, current: '' }));
    say(answerProblem(answer, lock.now()));
  };
  const submit = () => {
    // The keyboard's submit comes here too, past the disabled button, so readiness is checked
    // again.
    if (!isReady) return;
    // Changes that ask only for the current code skip this, as their empty new code would be
    // judged for nothing.
    const problem = asksFor.some((code) => code === 'next') ? newCodeProblem(codes) : null;
    if (problem) say(problem);
    else run(saveChange);
  };

  return (
    <>
      {asksFor.map((code, index) => (
        <LabelledField key={code} label={LABELS[code]}>
          <PinInput
            label={LABELS[code]}
            value={codes[code]}
            onChange={(digits) => setCodes((typed) => ({ ...typed, [code]: digits }))}
            editable={!isBusy}
            // Also brings the form into view: the button that opens it may stand far below.
            autoFocus={index === 0}
            onSubmit={submit}
          />
        </LabelledField>
      ))}
      {message && <LiveMessage {...message} />}
      <Button primary label={button} disabled={!isReady} onPress={submit} />
      <Button
        label={pl.appLock.cancel}
        busy={isBusy}
        onPress={() => {
          say(null);
          onClose();
        }}
      />
    </>
  );
}
