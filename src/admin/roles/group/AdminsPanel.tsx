/*
 * Shows the admins of one group, lets a grant be revoked or restored, and adds a new admin from a
 * shown code. The list is loaded through the roles service, and its reload is handed to a single
 * useListChange. That one object is shared by the news at the top, the buttons of the grants and
 * the form below, so they have one busy state and one message between them.
 */
import { useCallback } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useLoaded } from '@/frame/kit/useLoaded';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { groupLine } from '../pieces/groupTexts';
import { ListNews } from '../pieces/ListNews';
import { useListChange } from '../pieces/useListChange';
import type { GroupAdminItem } from '../rolesApi';
import { roleMessage } from '../rolesResult';
import { NewAdmin } from './NewAdmin';

const { admins } = pl.account.roles;

/** Who looks after one group's meetings; a main admin adds and removes them here. */
export function AdminsPanel({ group }: { group: GroupBrief }) {
  const load = useCallback(async () => {
    const result = await getRolesService().admins(group.id);
    // Any answer other than ok becomes a `failed` result carrying the text to show, so useLoaded
    // gets a reason instead of the service's own kinds.
    return result.kind === 'ok' ? result : { kind: 'failed', reason: roleMessage(result) };
  }, [group.id]);
  const list = useLoaded(load);
  const changes = useListChange(list.reload);

  return (
    <>
      <Body small>{groupLine(group)}</Body>
      <ListNews list={{ ...list, items: list.data }} changes={changes} />
      {list.data?.length === 0 && <Body>{admins.none}</Body>}
      {list.data?.map((grant) => (
        <GrantLine key={grant.id} grant={grant} />
      ))}
      {list.data?.map((grant) => (
        <GrantButtons key={grant.id} group={group} grant={grant} changes={changes} />
      ))}
      <Heading level={2}>{admins.addTitle}</Heading>
      <NewAdmin group={group} changes={changes} />
    </>
  );
}

/**
 * Grants in every status get a line here, revoked ones too; only the buttons depend on the status.
 */
function GrantLine({ grant }: { grant: GroupAdminItem }) {
  const styles = useThemedStyles(makeFormStyles);
  const status = admins.status[grant.status];
  return (
    <Text
      accessibilityLabel={`${grant.displayName}, ${status}${grant.works ? '' : `, ${admins.notWorking}`}`}
      style={styles.text}
    >
      {`${grant.displayName} - ${status}${grant.frozen ? `, ${admins.frozen}` : ''}`}
    </Text>
  );
}

interface GrantButtonsProps {
  group: GroupBrief;
  grant: GroupAdminItem;
  changes: ReturnType<typeof useListChange>;
}

function GrantButtons({ group, grant, changes }: GrantButtonsProps) {
  const service = getRolesService();
  // A revoked grant keeps its line in the list but gets no buttons. An expired one gets both
  // restore and revoke; one in another status gets revoke alone.
  if (grant.status === 'revoked') return null;
  const restore = () =>
    changes.change({
      question: [admins.restoreConfirmTitle, admins.restoreConfirmBody, admins.restoreYes],
      // Wrapped in a function, so the request starts only when `change` calls it and the question
      // can come first.
      send: () => service.restoreAdmin(group.id, grant.id),
      done: admins.restored,
    });
  const revoke = () =>
    changes.change({
      question: [admins.revokeConfirmTitle, admins.revokeConfirmBody, admins.revokeYes],
      send: () => service.revokeAdmin(group.id, grant.id),
      done: admins.revoked,
    });
  const name = grant.displayName;
  return (
    <>
      {grant.status === 'expired' && (
        <Button label={`${admins.restore}: ${name}`} busy={changes.isBusy} onPress={restore} />
      )}
      <Button label={`${admins.revoke}: ${name}`} busy={changes.isBusy} onPress={revoke} />
    </>
  );
}
