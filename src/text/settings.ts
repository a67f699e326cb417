/**
 * Names the settings screen and the entry that leads to it.
 */
export const settings = {
  entry: 'Ustawienia',
  entryHint: 'Ustawienia prywatne tej aplikacji',
  title: 'Ustawienia',
} as const;
