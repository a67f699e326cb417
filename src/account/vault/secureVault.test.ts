/*
 * Checks the vault against a keystore in memory: which writes survive a wipe, in what order
 * accesses run, and what remains when the keystore fails. The vault's queue and generation belong
 * to its module, so the tests share them and only the keystore and the spies are reset. No test
 * may count on a certain generation number.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { keystore, secureStore } from '../testing/memorySecureStore';
import { createSecureChallengeStore } from './challengeStore';
import { CHALLENGE_KEY, SESSION_KEY, TICKET_KEY, WIPED_KEYS } from './secretKeys';
import {
  accountSecretsEmpty,
  clearAccountSecrets,
  createSecureVault,
  onAccountSecretsWipe,
} from './secureVault';

// Vitest moves this above the imports, so the vault gets the store in memory. The spies reach it
// because they replace methods of that same object.
vi.mock('@/device/secureStore', () => import('../testing/memorySecureStore'));

const vault = createSecureVault();
const challenges = createSecureChallengeStore();

beforeEach(() => {
  vi.restoreAllMocks();
  keystore.clear();
});

describe('a write and a wipe', () => {
  it('leaves nothing when the wipe comes before the write runs', async () => {
    const written = vault.set(SESSION_KEY, 'secret');
    // No await in between: the wipe raises the generation at once, which makes the write outdated.
    const wiped = clearAccountSecrets();
    expect(await written).toBe(false);
    await wiped;
    expect(keystore.size).toBe(0);
  });

  it('takes back what was being written when the wipe began', async () => {
    let wiped: Promise<void> | undefined;
    vi.spyOn(secureStore, 'set').mockImplementationOnce(async (key, value) => {
      // The write has passed its first generation check by now, so its value does reach the
      // keystore and the second check has to remove it. The wipe must not be awaited here: its
      // deletion queues behind this very write, and both would wait forever.
      wiped = clearAccountSecrets();
      keystore.set(key, value);
    });
    expect(await vault.set(SESSION_KEY, 'secret')).toBe(false);
    expect(keystore.size).toBe(0);
    await wiped;
  });

  it('refuses a write that was decided on before the wipe', async () => {
    const before = vault.generation();
    await clearAccountSecrets();
    expect(await vault.set(SESSION_KEY, 'secret', before)).toBe(false);
    expect(await vault.set(TICKET_KEY, 'new')).toBe(true);
    expect([...keystore.keys()]).toEqual([TICKET_KEY]);
  });

  it('keeps what is stored when only earlier writes are refused', async () => {
    await vault.set(TICKET_KEY, 'kept');
    const late = challenges.save({ id: 'c', secret: 's', expiresAt: 1 });
    challenges.invalidate();
    await late;
    expect([...keystore.keys()]).toEqual([TICKET_KEY]);
  });
});

describe('the wipe', () => {
  it('removes all it can, says when something is left, and holds up nothing after it', async () => {
    for (const key of WIPED_KEYS) keystore.set(key, '');
    // Taken before the spy is set; calling secureStore.delete inside it would call the spy again.
    const remove = secureStore.delete;
    vi.spyOn(secureStore, 'delete').mockImplementation(async (key) => {
      if (key === SESSION_KEY) throw new Error('keystore is busy');
      await remove(key);
    });

    await expect(clearAccountSecrets()).rejects.toThrow('accounts: secure-store keys not removed');
    expect([...keystore.keys()]).toEqual([SESSION_KEY]);
    expect(await accountSecretsEmpty()).toBe(false);

    vi.restoreAllMocks();
    await clearAccountSecrets();
    expect(await accountSecretsEmpty()).toBe(true);
  });

  it('lets every listener read the old secrets, also after one that fails', async () => {
    keystore.set(SESSION_KEY, 'old');
    let read: Promise<string | null> | undefined;
    const stopListening = [
      onAccountSecretsWipe(() => {
        throw new Error('listener');
      }),
      onAccountSecretsWipe(() => {
        // This read enters the queue before the deletion, which the wipe asks for only after the
        // listeners have run.
        read = vault.get(SESSION_KEY);
      }),
    ];
    await clearAccountSecrets();
    // Listeners outlive the test and would run in later wipes too.
    for (const stop of stopListening) stop();
    expect(await read).toBe('old');
    expect(keystore.size).toBe(0);
  });
});

it('waits for every deletion before the next access, also when one fails', async () => {
  vi.spyOn(secureStore, 'delete').mockImplementation(async (key) => {
    if (key === SESSION_KEY) throw new Error('keystore is busy');
    // Slower than the failure of the other key. If remove ended at that failure, 'newer' would be
    // written first and deleted 5 ms later.
    await new Promise((resolve) => setTimeout(resolve, 5));
    keystore.delete(key);
  });
  const removed = vault.remove(SESSION_KEY, TICKET_KEY);
  const written = vault.set(TICKET_KEY, 'newer');
  await expect(removed).rejects.toThrow('keystore is busy');
  await written;
  expect(keystore.get(TICKET_KEY)).toBe('newer');
});

it('makes one install id for everyone who asks, until the wipe', async () => {
  let made = 0;
  const make = () => `id-${++made}`;
  const ask = () => challenges.installId(make);
  // The second request waits in the queue until 'id-1' is stored and then finds it, so make runs
  // once.
  expect(await Promise.all([ask(), ask()])).toEqual(['id-1', 'id-1']);
  await clearAccountSecrets();
  expect(await ask()).toBe('id-2');
});

// A ticketSecret of the wrong type is dropped and the rest kept, while a wrong expiresAt or broken
// JSON costs the whole challenge.
it.each([
  [
    '{"id":"c","secret":"s","expiresAt":5,"ticketSecret":7}',
    { id: 'c', secret: 's', expiresAt: 5 },
  ],
  ['{"id":"c","secret":"s","expiresAt":"5"}', null],
  ['{"id":', null],
])('reads the stored challenge %s', async (stored, challenge) => {
  keystore.set(CHALLENGE_KEY, stored);
  expect(await challenges.load()).toEqual(challenge);
});
