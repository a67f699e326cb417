interface AppFonts {
  /** All three files can be used. */
  loaded: boolean;
  /** Loading has ended, with the font or without it. */
  settled: boolean;
}

export type UseAppFonts = () => AppFonts;
