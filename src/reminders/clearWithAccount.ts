import type { RemindersEngine } from './engine/RemindersEngine';

/** The account, which signs out and keeps still while the data goes. */
interface ClearingAccount {
  beforeClear(): Promise<number>;
  afterClear(clearId: number, outcome: { failed: boolean }): Promise<void>;
}

/** The clear that a member asks for. True when nothing is left. */
export async function clearWithAccount(
  engine: Pick<RemindersEngine, 'clearAll'>,
  account: ClearingAccount,
): Promise<boolean> {
  const clearId = await account.beforeClear();
  let cleared = false;
  try {
    const { saved, systemOk } = await engine.clearAll();
    cleared = saved && systemOk;
    return cleared;
  } finally {
    await account.afterClear(clearId, { failed: !cleared });
  }
}
