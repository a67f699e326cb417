/*
 * Keeps one workshop list for each world, built at first use and the same mutable array from then
 * on.
 */
import { worldState } from '../worldState';
import { startingWorkshops } from './startingWorkshops';

export const workshops = worldState(startingWorkshops);
