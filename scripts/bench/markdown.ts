import { numberFromHermes } from './hermes';

/** How much longer a long article takes to parse in the phone's engine than with a known parser. */
export const benchMarkdown = () => numberFromHermes('markdownHermes.ts');
