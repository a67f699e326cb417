/*
 * Fixes the platform as a constant; nothing is detected at run time.
 */
import type { Platform } from './platform.contract';

export const platform: Platform = 'browser';
