/** In decimal degrees. */
export interface Position {
  latitude: number;
  longitude: number;
}

/** Where the phone roughly is. */
export interface Location {
  /** Asks the member if need be. */
  requestPermission(): Promise<boolean>;
  /** What the phone found out earlier, if that is no older. */
  lastKnown(maxAgeMs: number): Promise<Position | null>;
  /** Looks anew, which may take as long as it likes. */
  current(): Promise<Position>;
}
