/** Chooses the Polish word form that goes with a count; the caller writes the count itself. */
export function plural(count: number, one: string, few: string, many: string): string {
  if (count === 1) return one;
  const lastDigit = count % 10;
  const lastTwoDigits = count % 100;
  const isTeen = lastTwoDigits >= 12 && lastTwoDigits <= 14;
  return lastDigit >= 2 && lastDigit <= 4 && !isTeen ? few : many;
}

export function capacityText(count: number): string {
  return `${count} ${plural(count, 'osobę', 'osoby', 'osób')}`;
}

export function yearsText(count: number): string {
  return `${count} ${plural(count, 'rok', 'lata', 'lat')}`;
}
