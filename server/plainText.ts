/** For searches: people type "lodz" and mean "Łódź". */
export const plainText = (text: string) =>
  text.trim().toLowerCase().replaceAll('ł', 'l').normalize('NFD').replace(/\p{M}/gu, '');
