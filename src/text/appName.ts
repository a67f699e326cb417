/*
 * Reads the app's display name from product once, when the module loads.
 */
import { product } from './product';

export const appName = product.displayName;
