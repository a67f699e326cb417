import { numberFromHermes } from './hermes';

/** How much longer a stored year of readings takes to load in the phone's engine than to parse. */
export const benchReadings = () => numberFromHermes('readingsHermes.ts');
