export type AppState = 'active' | 'inactive' | 'background';

export interface AppStateSource {
  current(): AppState;
  /** Listeners run in the order in which they were added. */
  subscribe(listener: (state: AppState) => void): () => void;
}
