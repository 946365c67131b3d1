import type {ComponentType} from 'react';
import type {RouteName} from '#/data/routes';

/** Joins route and page. A route whose page is missing here shows the empty view. */
export const pages: Partial<Record<RouteName, ComponentType>> = {};
