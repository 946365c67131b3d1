/*
 * Creates the single `Engine` that everything importing this module shares.
 */
import {Engine} from './Engine';

export const engine = new Engine();
