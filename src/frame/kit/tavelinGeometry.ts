interface TavelinGeometry {
  /** Of the box, which is 300 wide. */
  height: number;
  sun: { x: number; y: number; radius: number };
  /** The outlines of the hills from the left edge to the right one. */
  farCrest: string;
  nearCrest: string;
}

const COMPACT_TAVELIN_BELOW = 56;

const full: TavelinGeometry = {
  height: 64,
  sun: { x: 212, y: 34, radius: 16 },
  farCrest: 'M0 46C50 29 100 46 150 40S250 29 300 38',
  nearCrest: 'M0 52C60 42 120 56 190 48S270 45 300 50',
};

const compact: TavelinGeometry = {
  height: 40,
  sun: { x: 212, y: 18, radius: 12 },
  farCrest: 'M0 30C50 16 100 31 150 26S250 17 300 25',
  nearCrest: 'M0 34C60 26 120 38 190 32S270 29 300 33',
};

/** A low motif is drawn flatter, so that its sun still rises above the hills. */
export function tavelinGeometry(height: number): TavelinGeometry {
  return height < COMPACT_TAVELIN_BELOW ? compact : full;
}
