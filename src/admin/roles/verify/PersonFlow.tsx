/*
 * Leads an admin from a person's code to a verification or its withdrawal, as `mode` decides. The
 * code is resolved, the mode names an obstacle if there is one, a group is chosen where needed,
 * and the change is sent after a confirmation. Each step holds the data that the next one needs,
 * so moving on means setting a new step. When nobody knows whether the change was made, a code is
 * asked for again, this time only to read how things stand.
 */
import { useState } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useAction } from '@/frame/kit/useAction';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { CodeStep } from '../pieces/CodeStep';
import { DoneButton } from '../pieces/DoneButton';
import { GroupPicker } from '../pieces/GroupPicker';
import { Uncertain } from '../pieces/Uncertain';
import type { ResolvedPerson } from '../rolesApi';
import type { PersonMode } from './personModes';

const { code: texts, verify, uncertain } = pl.account.roles;

/** The code is forgotten at the moment in which it is sent: it serves one change. */
type Step =
  | { kind: 'code' | 'uncertain' | 'check' }
  | { kind: 'group'; person: ResolvedPerson; code: string }
  | { kind: 'confirm'; person: ResolvedPerson; code: string; group: GroupBrief | null }
  | { kind: 'end'; text: string; person?: ResolvedPerson };

/** Somebody shows their code, and the admin verifies them or takes the verification back. */
export function PersonFlow({ mode }: { mode: PersonMode }) {
  const { isBusy, message, say, run } = useAction();
  const [step, setStep] = useState<Step>({ kind: 'code' });

  // Resolves the code and gives the person to `go`. On a failure the step stays as it is and just
  // the message changes, so the admin can try again at once.
  const withPerson = (code: string, go: (person: ResolvedPerson) => void) =>
    run(async () => {
      const result = await getRolesService().resolve(code);
      if (result.kind === 'ok') go(result.data);
      else say(mode.message(result));
    });
  const choose = (code: string) =>
    withPerson(code, (person) => {
      // Verifying somebody already verified stops here: the text is shown and the flow stays at
      // the code.
      const obstacle = mode.obstacle(person);
      if (obstacle) say(obstacle);
      else if (mode.needsGroup) setStep({ kind: 'group', person, code });
      else setStep({ kind: 'confirm', person, code, group: null });
    });
  // Sends no change, whatever the person's state; it ends the flow by telling that state.
  const check = (code: string) =>
    withPerson(code, (person) => setStep({ kind: 'end', text: mode.state(person), person }));

  // Takes the confirm step itself, so that by its type the person and the code are there. The
  // group is null in a mode that needs none.
  const send = ({ person, code, group }: Extract<Step, { kind: 'confirm' }>) =>
    run(async () => {
      const result = await mode.send(code, group);
      if (result.kind === 'ok') {
        return setStep({ kind: 'end', text: mode.texts.done(person.displayName) });
      }
      // Either way the confirm step is left and its code with it, so the same change can't be
      // pressed a second time.
      setStep({ kind: result.kind === 'uncertain' ? 'uncertain' : 'code' });
      // For an uncertain result the text is null, as the uncertain step has its own words.
      say(mode.message(result));
    });

  const stepView = () => {
    switch (step.kind) {
      case 'code':
        // The key differs from the one at `check`, so React never takes the two for one component
        // and keeps its state between them.
        return <CodeStep key="code" busy={isBusy} onSubmit={choose} />;
      // Picking a group spreads this step into the next, which carries the person and the code
      // along.
      case 'group':
        return (
          <>
            <Body>{texts.person(step.person.displayName)}</Body>
            <Body>{verify.chooseGroup}</Body>
            <GroupPicker onPick={(group) => setStep({ ...step, kind: 'confirm', group })} />
          </>
        );
      case 'confirm':
        return (
          <>
            <Body>{texts.person(step.person.displayName)}</Body>
            {step.group && <Body small>{step.group.name}</Body>}
            <Body>{mode.texts.question}</Body>
            <Button primary label={mode.texts.confirm} busy={isBusy} onPress={() => send(step)} />
            <Button label={texts.back} busy={isBusy} onPress={() => setStep({ kind: 'code' })} />
          </>
        );
      case 'uncertain':
        return (
          <Uncertain>
            <Button
              primary
              label={uncertain.checkWithCode}
              onPress={() => setStep({ kind: 'check' })}
            />
          </Uncertain>
        );
      case 'check':
        return <CodeStep key="check" busy={isBusy} hint={uncertain.body} onSubmit={check} />;
      case 'end':
        return (
          <>
            {step.person && <Body>{texts.person(step.person.displayName)}</Body>}
            <LiveMessage kind="info" text={step.text} />
            <DoneButton />
          </>
        );
    }
  };

  return (
    <>
      <LiveMessage {...message} />
      {stepView()}
    </>
  );
}
