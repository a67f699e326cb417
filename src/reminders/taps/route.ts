/** A place in the app: its path and what its screen reads besides. */
export interface Route {
  path: string;
  params?: Record<string, string>;
}
