import { useState } from 'react';
import { confirmAction } from '@/frame/kit/confirmAction';
import { type Message, success } from '@/frame/kit/message';
import { useAction } from '@/frame/kit/useAction';
import { type RolesResult, roleMessage } from '../rolesResult';

interface Change {
  /** Title, text and the word for yes; without them it is done at once. */
  question?: [title: string, body: string, yes: string];
  send: () => Promise<RolesResult<unknown>>;
  done: string;
}

interface ListChange {
  isBusy: boolean;
  message: Message | null;
  /** Nobody knows whether the last change was made. */
  isUncertain: boolean;
  change: (change: Change) => void;
  /** For what is done beside the changes, one at a time with them. */
  run: (work: () => Promise<unknown>) => void;
  say: (message: string | null) => void;
  checkList: () => void;
}

/** Changes to a list of people, one at a time; whatever came of one, the list is loaded anew. */
export function useListChange(reload: () => void): ListChange {
  const { isBusy, message, run, say } = useAction();
  const [isUncertain, setUncertain] = useState(false);

  const change = ({ question, send, done }: Change) =>
    run(async () => {
      if (question && !(await confirmAction(...question))) return;
      const result = await send();
      setUncertain(result.kind === 'uncertain');
      say(result.kind === 'ok' ? success(done) : roleMessage(result));
      reload();
    });
  const checkList = () => {
    setUncertain(false);
    reload();
  };
  return { isBusy, message, isUncertain, change, run, say, checkList };
}
