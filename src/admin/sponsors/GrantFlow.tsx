/*
 * Takes an admin from a person's code to a grant that lets this person sponsor others through a
 * chosen group. The code is resolved first; for somebody not verified the flow offers the way to
 * the verification screen, for others it goes on to the group, the confirmation and the grant. The
 * steps carry the name and the code forward, and every return to the start drops them. After an
 * uncertain grant, `ownGroups` decides what the admin can do next.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useAction } from '@/frame/kit/useAction';
import { adminMessage } from '@/people/sponsorship/adminOutcome';
import { getRolesService, getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { CodeStep } from '../roles/pieces/CodeStep';
import { DoneButton } from '../roles/pieces/DoneButton';
import { GroupPicker } from '../roles/pieces/GroupPicker';
import { Uncertain } from '../roles/pieces/Uncertain';
import { roleMessage } from '../roles/rolesResult';

const { grant: texts } = pl.sponsorship.admin;
const { code: codeTexts } = pl.account.roles;

/** The code is forgotten at the moment in which it is sent: it serves one change. */
type Step =
  | { kind: 'code' }
  | { kind: 'not-verified'; name: string }
  | { kind: 'group'; name: string; code: string }
  | { kind: 'confirm'; name: string; code: string; group: GroupBrief }
  | { kind: 'done'; name: string }
  | { kind: 'uncertain'; group: GroupBrief };

/** Lets a verified person sponsor others, in the name of a group. */
export function GrantFlow({ ownGroups }: { ownGroups: GroupBrief[] }) {
  const router = useRouter();
  const { isBusy, message, say, run } = useAction();
  const [step, setStep] = useState<Step>({ kind: 'code' });
  // Replaces the whole step, so the name, code and group of the last try are gone and a code has
  // to be resolved again.
  const startAgain = () => setStep({ kind: 'code' });

  const find = (code: string) =>
    run(async () => {
      const result = await getRolesService().resolve(code);
      // No step is set on a failure, so the code entry stays and the message appears above it.
      if (result.kind !== 'ok') return say(roleMessage(result));
      const { displayName: name, verified } = result.data;
      // For somebody not verified the code is not kept, as that step leads only to another screen
      // or back to the start.
      setStep(verified ? { kind: 'group', name, code } : { kind: 'not-verified', name });
    });

  // The type lets in only a confirm step, so there is a group here in every case, unlike in
  // PersonFlow, where it may be null.
  const grant = ({ code, group }: Extract<Step, { kind: 'confirm' }>) =>
    run(async () => {
      const outcome = await getSponsorshipService().grant(code, group.id);
      // Each of the three cases leaves the confirm step, so the code in it can't be sent again
      // from there.
      switch (outcome.kind) {
        case 'ok':
          // The name comes from the answer to the grant, not from the earlier lookup.
          return setStep({ kind: 'done', name: outcome.data.displayName });
        case 'uncertain':
          // The group is kept because the view must find out whether it is one of the admin's own.
          return setStep({ kind: 'uncertain', group });
        case 'refused':
          // The message stands outside the steps, so the refusal can be read above the fresh code
          // entry.
          startAgain();
          say(adminMessage(outcome.code));
      }
    });

  const stepView = () => {
    switch (step.kind) {
      case 'code':
        return <CodeStep busy={isBusy} onSubmit={find} />;
      case 'not-verified':
        return (
          <>
            <Body>{codeTexts.person(step.name)}</Body>
            <LiveMessage text={texts.notVerified} />
            <Button
              primary
              label={texts.goVerify}
              onPress={() => router.push('/account/admin/verify')}
            />
            <Button label={codeTexts.back} onPress={startAgain} />
          </>
        );
      // `kind` comes after the spread and so replaces 'group', while the name and the code stay.
      case 'group':
        return (
          <>
            <Body>{codeTexts.person(step.name)}</Body>
            <Body>{texts.chooseGroup}</Body>
            <GroupPicker onPick={(group) => setStep({ ...step, kind: 'confirm', group })} />
          </>
        );
      case 'confirm':
        return (
          <>
            <Body>{codeTexts.person(step.name)}</Body>
            <Body small>{step.group.name}</Body>
            <Body>{texts.question}</Body>
            <Button primary label={texts.confirm} busy={isBusy} onPress={() => grant(step)} />
            <Button label={codeTexts.back} busy={isBusy} onPress={startAgain} />
          </>
        );
      case 'done':
        return (
          <>
            <LiveMessage kind="success" text={texts.done(step.name)} />
            <DoneButton />
          </>
        );
      // Compared by id, since the picked group need not be the same object as the one in
      // `ownGroups`. With own groups 3 and 7, a grant for 7 leads to the list, and one for 9 asks
      // for a new code.
      case 'uncertain':
        return (
          <UncertainGrant
            isOwnGroup={ownGroups.some(({ id }) => id === step.group.id)}
            onNewCode={startAgain}
          />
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

interface UncertainGrantProps {
  /** The admin can look at the group's list; others need a new code to find out. */
  isOwnGroup: boolean;
  onNewCode: () => void;
}

/**
 * The list takes this screen's place through `replace`, so going back from it doesn't return to
 * the uncertain step. A new code instead keeps the screen and starts the flow over.
 */
function UncertainGrant({ isOwnGroup, onNewCode }: UncertainGrantProps) {
  const router = useRouter();
  return (
    <Uncertain>
      <Body>{isOwnGroup ? texts.uncertainBody : texts.uncertainBodyNoList}</Body>
      {isOwnGroup ? (
        <Button
          primary
          label={texts.checkList}
          onPress={() => router.replace('/account/admin/sponsors')}
        />
      ) : (
        <Button primary label={texts.newCode} onPress={onNewCode} />
      )}
    </Uncertain>
  );
}
