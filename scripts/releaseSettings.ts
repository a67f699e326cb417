type Setting = string | string[] | { [name: string]: Setting };

/** Stand-ins live on the reserved .example domain and on numbers that no phone network gives out. */
const isPlaceholder = (value: string) => /\.example\b|^example\.|^\+48 000/.test(value);

function* placeholdersIn(setting: Setting, path: string): Generator<string> {
  if (typeof setting === 'string') {
    if (isPlaceholder(setting)) yield path;
    return;
  }
  for (const [name, value] of Object.entries(setting)) {
    yield* placeholdersIn(value, path ? `${path}.${name}` : name);
  }
}

/** Nobody in a crisis may be sent to a number or page that does not exist. */
export function checkReleaseSettings(settings: { apiUrl: string; [name: string]: Setting }) {
  const placeholders = [...placeholdersIn(settings, '')];
  if (placeholders.length > 0) {
    throw new Error(`settings.json still has placeholders: ${placeholders.join(', ')}`);
  }
  if (settings.apiUrl && !settings.apiUrl.startsWith('https://')) {
    throw new Error('settings.json: apiUrl must be an https address');
  }
}
