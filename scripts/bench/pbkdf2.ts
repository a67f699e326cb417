import { numberFromHermes } from './hermes';

/** How much longer checking an app lock's code takes in the phone's engine than bare compressing. */
export const benchPbkdf2 = () => numberFromHermes('pbkdf2Hermes.ts');
