/**
 * Holds two messages: one for a version that no longer works, one for an optional newer version.
 */
export const update = {
  requiredTitle: 'Zaktualizuj aplikację',
  requiredBody:
    'Ta wersja aplikacji nie jest już wspierana. Zainstaluj nowszą wersję, żeby korzystać z aplikacji. Pomoc w kryzysie jest nadal dostępna.',
  availableNote: 'Dostępna jest nowsza wersja aplikacji. Zaktualizuj ją, gdy będziesz mieć chwilę.',
} as const;
