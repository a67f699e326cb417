type Parameter = string | number | null;

/** One open SQLite file. Every call is one statement with bound parameters. */
export interface Database {
  run(statement: string, ...parameters: Parameter[]): Promise<void>;
  first<Row>(statement: string, ...parameters: Parameter[]): Promise<Row | null>;
  all<Row>(statement: string, ...parameters: Parameter[]): Promise<Row[]>;
}

export type OpenDatabase = (fileName: string) => Promise<Database>;
