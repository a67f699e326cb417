/*
 * Opens an SQLite file with expo-sqlite and wraps it in the contract's three calls, which pass
 * their parameters on as one bound array.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import type { Database, OpenDatabase } from './database.contract';

export const openDatabase: OpenDatabase = async (fileName) => {
  const file = await openDatabaseAsync(fileName);
  return {
    run: async (statement, ...parameters) => {
      // Awaited but not returned: the contract promises no result from a write.
      await file.runAsync(statement, parameters);
    },
    first: (statement, ...parameters) => file.getFirstAsync(statement, parameters),
    all: (statement, ...parameters) => file.getAllAsync(statement, parameters),
  } satisfies Database;
};
