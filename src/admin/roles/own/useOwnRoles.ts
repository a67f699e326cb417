import { useEffect, useState, useSyncExternalStore } from 'react';
import { hasActiveRole, liveRoles, type RoleBrief, type Standing } from '@/account/standing';
import { getRolesService } from '@/services';

/**
 * The member's roles that still count for something. The account brings them too, but those loaded
 * here are newer after a change.
 */
export function useOwnRoles(standing: Standing): { roles: RoleBrief[]; hasFailed: boolean } {
  const service = getRolesService();
  const loaded = useSyncExternalStore(service.subscribe, service.getRoles);
  const [hasFailed, setFailed] = useState(false);

  const mayHoldRoles = standing.verified || hasActiveRole(standing);
  const known = standing.roles.map(({ id, status }) => `${id} ${status}`).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: other roles on the account ask for a new load
  useEffect(() => {
    let isCurrent = true;
    if (!mayHoldRoles) {
      service.clearOwnRoles();
      setFailed(false);
      return;
    }
    service.ownRoles().then(({ kind }) => {
      if (isCurrent) setFailed(kind !== 'ok');
    });
    return () => {
      isCurrent = false;
    };
  }, [service, mayHoldRoles, known]);

  return { roles: mayHoldRoles ? liveRoles(loaded ?? standing.roles) : [], hasFailed };
}
