import { accountOf } from '../account/accountControls';
import { accounts } from '../account/accounts';
import type { World } from '../world';
import { issueCode } from './handleCodes';
import { verify } from './verifications';

export const roleControls = {
  /** The code that a member would show an admin; also for members who can't open the app. */
  issueHandleCode: (world: World, phone: string) => issueCode(world, accountOf(world, phone)).code,

  /** So many members more whom the group has verified, all like the given one. */
  fillVerified(world: World, phone: string, groupId: number, count: number) {
    const pattern = accountOf(world, phone);
    for (let number = 1; number <= count; number += 1) {
      const id = `verified-${number}`;
      const profile = pattern.profile && { ...pattern.profile, firstName: `Osoba ${number}` };
      const person = { ...pattern, id, phone: id, recoveryRef: id, profile, roles: [] };
      accounts(world).push(person);
      verify(world, person, groupId);
    }
  },
};
