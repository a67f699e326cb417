/*
 * Pages through the people whom one group has verified and lets a verification be taken back.
 * `usePages` calls `load` with a page number or null, and the service's answer is reshaped by
 * numberedPage. The list's reload goes to useListChange, whose message and busy state serve the
 * whole list.
 */
import { useCallback } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { ListCard } from '@/frame/kit/ListCard';
import { TextButton } from '@/frame/kit/TextButton';
import { usePages } from '@/frame/kit/usePages';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { groupLine } from '../pieces/groupTexts';
import { ListNews } from '../pieces/ListNews';
import { numberedPage } from '../pieces/numberedPage';
import { useListChange } from '../pieces/useListChange';
import type { VerifiedMember } from '../rolesApi';

const { verified: texts } = pl.account.roles;

/** Whom one group knows; its own admin can take a verification back. */
export function VerifiedPanel({ group }: { group: GroupBrief }) {
  // A null page asks for page 1. The function changes only with the group's id, not with each
  // render.
  const load = useCallback(
    async (page: number | null) =>
      numberedPage(await getRolesService().verified(group.id, page ?? 1)),
    [group.id],
  );
  const list = usePages(load);
  const changes = useListChange(list.reload);

  const takeBack = ({ id, displayName }: VerifiedMember) =>
    changes.change({
      question: [texts.revokeConfirmTitle, texts.revokeConfirmBody(displayName), texts.revokeYes],
      // This `id` is that of the verification, which revokeVerified expects as its second
      // argument, not an id of the person.
      send: () => getRolesService().revokeVerified(group.id, id),
      done: texts.revoked,
    });

  return (
    <>
      <Body small>{groupLine(group)}</Body>
      <ListNews list={list} changes={changes} />
      {list.items?.length === 0 && <Body>{texts.none}</Body>}
      {list.items && list.items.length > 0 && (
        <ListCard>
          {list.items.map((person) => (
            <TextButton
              key={person.id}
              label={`${texts.revoke}: ${person.displayName}`}
              disabled={changes.isBusy}
              onPress={() => takeBack(person)}
            />
          ))}
        </ListCard>
      )}
      {list.hasMore && <Button label={texts.more} busy={list.isLoading} onPress={list.loadMore} />}
    </>
  );
}
