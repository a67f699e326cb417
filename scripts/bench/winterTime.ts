function winterParts(instant: number) {
  const wall = new Date(instant + 3_600_000);
  const parts = {
    year: wall.getUTCFullYear(),
    month: wall.getUTCMonth() + 1,
    day: wall.getUTCDate(),
    hour: wall.getUTCHours(),
    minute: wall.getUTCMinutes(),
  };
  return Object.entries(parts).map(([type, value]) => ({ type, value: String(value) }));
}

/** The bare engine knows no time zones: here every one has the winter time of Warsaw. */
function DateTimeFormat() {
  return { formatToParts: winterParts };
}

Object.assign(globalThis, { Intl: { DateTimeFormat } });
