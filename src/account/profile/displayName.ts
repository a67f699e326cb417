/** How others will see the member, before the server has put their name together. */
export function displayName(
  firstName: string,
  cityName: string,
  fellowships: readonly string[],
  showCity = true,
  showFellowships = true,
): string {
  const city = showCity ? cityName : '';
  const codes = showFellowships ? [...new Set(fellowships)].sort().join('|') : '';
  return [firstName, ...[city, codes].filter((part) => part !== '')].join(' · ');
}
