import { openDatabaseAsync } from 'expo-sqlite';
import type { Database, OpenDatabase } from './database.contract';
import { failWhen } from './phone/controls';

export const openDatabase: OpenDatabase = async (fileName) => {
  failWhen('databaseOpen');
  const file = await openDatabaseAsync(fileName);
  return {
    run: async (statement, ...parameters) => {
      failWhen('databaseWrite');
      await file.runAsync(statement, parameters);
    },
    first: async (statement, ...parameters) => {
      failWhen('databaseRead');
      return file.getFirstAsync(statement, parameters);
    },
    all: async (statement, ...parameters) => {
      failWhen('databaseRead');
      return file.getAllAsync(statement, parameters);
    },
  } satisfies Database;
};
