import type {FastifyInstance} from 'fastify';
import {omit} from 'es-toolkit';
import type {Store} from './store';

/** `key`: a user code or a device id; without it, the user who asked last. Without a `value` the entry is removed. */
type CdnChoice = {key?: string; value?: string; force?: boolean};
const form = {type: 'object', properties: {key: {type: 'string'}, value: {type: 'string'}, force: {type: 'boolean'}}};

/** Prescribes a CDN for one user or device. The app asks for it at each start. */
export function addCdnLever(admin: FastifyInstance, store: Store) {
  admin.post<{Body: CdnChoice}>('/cdn', {schema: {body: form}}, ({body}, reply) => {
    const {value, force = false} = body;
    const key = body.key || store.session(store.lastAsker?.token ?? '')?.account.user_code;
    if (!key) return reply.code(404).send({message: 'No app has asked yet'});
    const {[key]: own, ...others} = store.world.debug_user_list ?? {};
    const entry = {...omit(own ?? {}, ['cdnSetting']), ...(value && {cdnSetting: {value, force}})};
    store.world.debug_user_list = Object.keys(entry).length > 0 ? {...others, [key]: entry} : others;
    store.save();
    return {};
  });
}
