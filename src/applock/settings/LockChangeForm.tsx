import { useState } from 'react';
import { LabelledField } from '@/account/codes/LabelledField';
import { PIN_MIN_LENGTH, PinInput } from '@/account/codes/PinInput';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import type { LockTimeout } from '../lockTimeout';
import { error, success } from '../message';
import {
  answerProblem,
  isDone,
  type LockChangeName,
  lockChanges,
  newCodeProblem,
  type TypedCodes,
} from './lockChanges';
import type { Saving } from './useSaving';

const LABELS: Record<keyof TypedCodes, string> = {
  current: pl.appLock.currentCodeLabel,
  next: pl.appLock.newCodeLabel,
  repeated: pl.appLock.repeatLabel,
};

interface LockChangeFormProps {
  name: LockChangeName;
  timeout: LockTimeout;
  saving: Saving;
  onClose: () => void;
}

/** Asks for the codes that a change of the lock needs. */
export function LockChangeForm({ name, timeout, saving, onClose }: LockChangeFormProps) {
  const { asksFor, button, done, save } = lockChanges[name];
  const { isBusy, message, say, run } = saving;
  const [codes, setCodes] = useState<TypedCodes>({ current: '', next: '', repeated: '' });
  const isReady = !isBusy && asksFor.every((code) => codes[code].length >= PIN_MIN_LENGTH);

  const saveChange = async () => {
    const lock = getAppLockService();
    const answer = await save(lock, codes, timeout);
    if (isDone(answer)) {
      onClose();
      return success(done);
    }
    const isRefusedCode = typeof answer === 'object' && answer.kind !== 'biometric';
    if (isRefusedCode) setCodes((typed) => ({ ...typed, current: '' }));
    const problem = answerProblem(answer, lock.now());
    return problem === null ? null : error(problem);
  };
  const submit = () => {
    if (!isReady) return;
    const problem = asksFor.some((code) => code === 'next') ? newCodeProblem(codes) : null;
    if (problem) say(error(problem));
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
        disabled={isBusy}
        onPress={() => {
          say(null);
          onClose();
        }}
      />
    </>
  );
}
