/**
 * Gives a one-line Polish description for each of four app sections.
 */
export const placeholders = {
  today: 'Czytanki, przypomnienia i najbliższy miting.',
  people: 'Kontakty i sponsorzy.',
  materials: 'Materiały do zdrowienia.',
  more: 'Warsztaty, ogłoszenia i ustawienia.',
} as const;
