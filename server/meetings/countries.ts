interface Country {
  code: string;
  name: string;
  timezone: string;
  /** False where one country has several clocks: a meeting there may keep its own. */
  singleZone: boolean;
}

const country = (code: string, name: string, timezone: string, singleZone = true): Country => ({
  code,
  name,
  timezone,
  singleZone,
});

export const countries: Country[] = [
  country('PL', 'Polska', 'Europe/Warsaw'),
  country('DE', 'Niemcy', 'Europe/Berlin'),
  country('GB', 'Wielka Brytania', 'Europe/London'),
  country('IE', 'Irlandia', 'Europe/Dublin'),
  country('NL', 'Holandia', 'Europe/Amsterdam'),
  country('NO', 'Norwegia', 'Europe/Oslo'),
  country('US', 'Stany Zjednoczone', 'America/New_York', false),
];
