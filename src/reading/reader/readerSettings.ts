/** How the member likes to read, and to be read to: the phone's choice, not an account's. */
export const READER_SIZES = [90, 100, 115, 130, 150] as const;
export const READER_MODES = ['system', 'light', 'dark'] as const;
export const LISTEN_RATES = [0.75, 1, 1.25, 1.5] as const;

export interface ReaderSettings {
  /** Per cent of the normal size. */
  size: (typeof READER_SIZES)[number];
  mode: (typeof READER_MODES)[number];
  rate: (typeof LISTEN_RATES)[number];
}

export const DEFAULT_READER_SETTINGS: ReaderSettings = { size: 100, mode: 'system', rate: 1 };

export const sizeFactor = (size: ReaderSettings['size']) => size / 100;

export function parseReaderSettings(stored: string | null): ReaderSettings {
  try {
    const record = JSON.parse(stored ?? '');
    const size = READER_SIZES.find((known) => known === record.size);
    const mode = READER_MODES.find((known) => known === record.mode);
    // Settings stored before there was reading aloud have no rate.
    const storedRate = 'rate' in record ? record.rate : DEFAULT_READER_SETTINGS.rate;
    const rate = LISTEN_RATES.find((known) => known === storedRate);
    return size && mode && rate ? { size, mode, rate } : DEFAULT_READER_SETTINGS;
  } catch {
    return DEFAULT_READER_SETTINGS;
  }
}
