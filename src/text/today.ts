/**
 * Holds the greeting and the date line, with the months in the genitive and January at index 0, as
 * Date.getMonth counts them.
 */
export const today = {
  greeting: 'Dzień dobry',
  months: [
    'stycznia',
    'lutego',
    'marca',
    'kwietnia',
    'maja',
    'czerwca',
    'lipca',
    'sierpnia',
    'września',
    'października',
    'listopada',
    'grudnia',
  ],
  // 'wtorek', 10 and 'marca' give 'wtorek, 10 marca'.
  dateLine: (weekday: string, day: number, month: string) => `${weekday}, ${day} ${month}`,
} as const;
