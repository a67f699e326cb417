import { numberFromHermes } from './hermes';

/** How much longer hashing through `macWords` takes in the phone's engine than bare compressing. */
export const benchSha256 = () => numberFromHermes('sha256Hermes.ts');
