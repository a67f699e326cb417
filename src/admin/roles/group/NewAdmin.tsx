/*
 * Adds an admin in two steps: a code is resolved to a person, then that person is shown before the
 * grant is sent. Whether `found` is null decides which step is on screen. Both steps report
 * through the `changes` object of the surrounding list, so they share its busy state and its
 * messages.
 */
import { useState } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { CodeStep } from '../pieces/CodeStep';
import type { useListChange } from '../pieces/useListChange';
import type { ResolvedPerson } from '../rolesApi';
import { roleMessage } from '../rolesResult';

const { admins, code: texts } = pl.account.roles;

interface NewAdminProps {
  group: GroupBrief;
  changes: ReturnType<typeof useListChange>;
}

/** Makes the person who shows their code an admin of the group. */
export function NewAdmin({ group, changes }: NewAdminProps) {
  // The code is kept beside the person because the grant is sent with the code, not with an
  // identifier of the person.
  const [found, setFound] = useState<{ person: ResolvedPerson; code: string } | null>(null);

  const find = (code: string) =>
    changes.run(async () => {
      const result = await getRolesService().resolve(code);
      if (result.kind === 'ok') setFound({ person: result.data, code });
      else changes.say(roleMessage(result));
    });
  if (!found) return <CodeStep busy={changes.isBusy} onSubmit={find} />;

  const { person, code } = found;
  const grant = () => {
    // The code serves one change, whatever comes of it.
    setFound(null);
    changes.change({
      // An unverified person gives `verify` true, so one call asks for both the verification and
      // the grant, as the button then says.
      send: () => getRolesService().grantAdmin(group.id, code, !person.verified),
      done: admins.granted(person.displayName),
    });
  };
  return (
    <>
      <Body>{texts.person(person.displayName)}</Body>
      <Body small>{person.verified ? texts.alreadyVerified : texts.notVerified}</Body>
      <Button
        primary
        label={person.verified ? admins.grant : admins.verifyAndGrant}
        busy={changes.isBusy}
        onPress={grant}
      />
      <Button label={texts.again} disabled={changes.isBusy} onPress={() => setFound(null)} />
    </>
  );
}
