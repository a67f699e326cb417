export type LauncherIconChoice = 'default' | 'discreet';

/** Switching the app's entry in the launcher, by a native module that a build may lack. */
export interface LauncherIcon {
  isPresent(): boolean;
  /** The entries that show now, in the module's own words. */
  current(): Promise<unknown>;
  /** The entries that show afterwards. */
  change(choice: LauncherIconChoice): Promise<unknown>;
}
