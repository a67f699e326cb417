/*
 * Opens SQLite files in the browser one after another, and lets the phone controls make opening,
 * reading or writing fail. The statements themselves go to expo-sqlite unchanged.
 */
import { openDatabaseAsync } from 'expo-sqlite';
import type { Database, OpenDatabase } from './database.contract';
import { failWhen } from './phone/controls';
import { prepareSqliteFiles } from './phone/sqliteFiles';

type File = Awaited<ReturnType<typeof openDatabaseAsync>>;

/** The first opening starts SQLite itself, which two at once would start twice, each half. */
let opening: Promise<unknown> = prepareSqliteFiles();

function open(fileName: string): Promise<File> {
  // Waits for the opening before it, or for prepareSqliteFiles() if it is the first.
  const file = opening.then(() => openDatabaseAsync(fileName));
  // The queue goes on after a failed opening, while the caller still gets the error through file.
  opening = file.catch(() => undefined);
  return file;
}

export const openDatabase: OpenDatabase = async (fileName) => {
  failWhen('databaseOpen');
  const file = await open(fileName);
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
