/// <reference types="node" />
import fs from 'node:fs';
import type {FastifyInstance} from 'fastify';
import type {PackRecord, SplashConfig} from '../../src/data/types/resources';
import type {Context, Handler} from '../Context';
import {isQuiet} from '../offers';
import type {Store} from '../store';
import {read} from './packs';

/** A pack id, or no splash at all. */
export const splashVariants = ['60001', '60002', 'none'] as const;
export type SplashVariant = (typeof splashVariants)[number];

const splashes: Record<SplashVariant, SplashConfig | undefined> = {
  60001: {id: 1, resource_id: 60001, total_seconds: 5, min_skip_seconds: 2},
  60002: {id: 2, resource_id: 60002, total_seconds: 8, day_limit: 2},
  none: undefined,
};

const publishedSplash = ({world}: Store) => splashes[world.splash?.variant ?? '60001'];
const offeredSplash = (context: Context) => (isQuiet(context) ? undefined : publishedSplash(context.store));

export const fields: Record<string, Handler> = {
  // Empty data clears the splash that the app has stored; a null field would leave it.
  appOpenAd: (_, context) => ({data: offeredSplash(context) ?? null}),
  appOpenAdResource(_, context) {
    const splash = offeredSplash(context);
    return {id_list: splash ? [splash.resource_id] : []};
  },
};

/**
 * Replaces the designer's computer, which the splash polls in debug mode. Returns the published layout from the last
 * build.
 */
export function serveSplashDraft(app: FastifyInstance, store: Store) {
  app.get('/api', (_, reply) => {
    const id = publishedSplash(store)?.resource_id;
    const language = store.lastAsker?.language ?? 'zh';
    const pack: PackRecord | undefined = id && read('base', `packs_${language}.json`)?.[id];
    const layout = pack?.dependencies.find(({file_name}) => file_name === 'config.json');
    // The app asks by address and port, which need not be the origin of the device page.
    reply.header('access-control-allow-origin', '*');
    return {data: layout ? JSON.parse(fs.readFileSync(`content/out/cdn/${layout.package}`, 'utf8')) : null};
  });
}
