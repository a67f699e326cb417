interface WaitTexts {
  waitHours: (hours: number) => string;
  waitMinutes: (minutes: number) => string;
}

/** How long to wait, ready to follow "Spróbuj później"; empty when nobody knows. */
export function waitHint(seconds: number | null, texts: WaitTexts): string {
  if (seconds === null) return '';
  return seconds >= 3600
    ? texts.waitHours(Math.ceil(seconds / 3600))
    : texts.waitMinutes(Math.max(1, Math.ceil(seconds / 60)));
}
