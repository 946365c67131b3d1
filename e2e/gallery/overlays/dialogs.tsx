/*
 * Exports an empty record, so it contributes no cases.
 */
import type {Cases} from './Case';

export const dialogs: Cases = {};
