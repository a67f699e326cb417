/** As it is sent. */
interface Fellowship {
  code: string;
  name: string;
}

/**
 * An administrator's workshops are looked up through these codes, so they must match the
 * workshops' own.
 */
export const fellowships: Fellowship[] = [
  { code: 'AH', name: 'Anonimowi Hazardziści' },
  { code: 'AA', name: 'Anonimowi Alkoholicy' },
  { code: 'DDA', name: 'Dorosłe Dzieci Alkoholików' },
];
