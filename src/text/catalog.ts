/**
 * Holds the title of the catalogue of elements.
 */
export const catalog = {
  title: 'Katalog elementów',
} as const;
