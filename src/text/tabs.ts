/**
 * Names the five tabs of the app.
 */
export const tabs = {
  today: 'Dziś',
  meetings: 'Mitingi',
  people: 'Ludzie',
  materials: 'Materiały',
  more: 'Więcej',
} as const;
