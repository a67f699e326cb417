/*
 * An app of one screen, the yardstick for the start benchmark: it stores a greeting, reads it back
 * and shows it as a heading. Until the read is done the heading is empty, so waiting for its text
 * includes the storage.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

async function storedGreeting(): Promise<string> {
  const database = await openDatabaseAsync('greeting.db');
  await database.runAsync('CREATE TABLE IF NOT EXISTS kv (key TEXT PRIMARY KEY, value TEXT)');
  // From the second start on, the key exists and nothing is written.
  await database.runAsync("INSERT OR IGNORE INTO kv VALUES ('greeting', 'Dzień dobry')");
  const row = await database.getFirstAsync<{ value: string }>('SELECT value FROM kv');
  return row?.value ?? '';
}

/** Like the app, it must read the phone's storage before it may show anything. */
export default function Home() {
  const [greeting, setGreeting] = useState('');
  useEffect(() => {
    storedGreeting().then(setGreeting);
  }, []);
  return <Text role="heading">{greeting}</Text>;
}
